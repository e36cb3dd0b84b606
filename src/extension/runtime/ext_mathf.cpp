/*
 * Small number helpers that keep nothing between calls. Sums and mirrored whole numbers are worked
 * out in 64 bits or in unsigned types and cut back at the end, so that an overflow wraps. Several
 * build on each other: the average on the sum, common factors on the greatest common divisor, and
 * the counting functions on factorials with one guarded division. Empty input gives 0 in some and
 * throws in others, so callers have to know which one they use.
 */
#include "extension/runtime/ext_mathf.hpp"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

#include "engine/base/curve.hpp"
#include "engine/base/log.hpp"
#include "engine/base/number_text.hpp"

namespace zolvek::extension::runtime::ExtMathf {

// ---- ranges

double Remap(double value, double from1, double to1, double from2, double to2) {
  // 5 in 0 to 10 is half the way, which gives 150 in 100 to 200. from1 and to1 must differ.
  return from2 + (value - from1) / (to1 - from1) * (to2 - from2);
}
float Remap(float value, float from1, float to1, float from2, float to2) {
  return from2 + (value - from1) / (to1 - from1) * (to2 - from2);
}
float Remap(float value, float from1, float to1, float from2, float to2,
            const engine::AnimationCurve& animationCurve) {
  // The curve bends the fraction of the way, not the value: if it gives 0.25 at 0.5, the middle of
  // 0 to 10 lands on 25 in 0 to 100.
  return from2 + (to2 - from2) * animationCurve.Evaluate((value - from1) / (to1 - from1));
}

template <class Number>
static Number Between(Number value, Number low, Number high) {
  // std::clamp is undefined for reversed bounds, so they are checked first. A NaN bound fails the
  // check too and ends in the error and 0.
  if (low <= high) return std::clamp(value, low, high);
  engine::LogError("value2 can be less than value1");
  return 0;
}
float SetBetween(float currentValue, float value1, float value2) {
  return Between(currentValue, value1, value2);
}
int SetBetween(int currentValue, int value1, int value2) {
  return Between(currentValue, value1, value2);
}

float Min(float value1, float value2, float value3) {
  return std::min({value1, value2, value3});
}
float Max(float value1, float value2, float value3) {
  return std::max({value1, value2, value3});
}

float MirrorFromInterval(float x, float minInterval, float maxInterval) {
  return SymetricToPivotPoint(x, (minInterval + maxInterval) * 0.5f);
}
int MirrorFromInterval(int x, int minInterval, int maxInterval) {
  // For 1 to 4 the middle is cut to 2, so 1 is mirrored to 3.
  return SymetricToPivotPoint(x, int(int64_t(minInterval) + maxInterval) / 2);
}
float SymetricToPivotPoint(float x, float a) {
  return a + a - x;
}
int SymetricToPivotPoint(int x, int a) {
  return int(2 * int64_t(a) - x);
}

// ---- single numbers

double Abs(double value) {
  return value < 0 ? -value : value;
}
float Round(float value, int digits) {
  float scale = std::pow(10.f, float(digits));
  // With -1 digits the scale is 0.1: 26 becomes 2.6, then 3, then 30.
  return std::nearbyint(scale * value) / scale;
}
bool IsNaN(float value) {
  return std::isnan(value);
}
float Squared(float value) {
  return value * value;
}
float Squared(int value) {
  // The square is cut to 32 bits before it becomes a float, so 65536 gives 0.
  return float(int(int64_t(value) * value));
}
float LogBaseOf(float value, float base) {
  return float(std::log(double(value)) / std::log(double(base)));
}

bool IsHex(std::string_view value) {
  // Leading spaces and signs are skipped. When there is nothing else, the search returns npos, and
  // the cap makes the view empty.
  value.remove_prefix(std::min(value.find_first_not_of(" +-"), value.size()));
  if (value.size() < 2) return false;
  char second = char(value[1] | 0x20);  // in lower case
  return value[0] == '#' || (value[0] == '0' && second == 'x') || (value[0] == '&' && second == 'h');
}

bool IsInteger(const engine::Value& value) {
  if (value.IsBool()) return true;
  std::optional<double> number = value.Number();
  if (const std::string* text = value.Text()) {
    number = engine::ParseDouble(*text);
    if (!number) throw std::invalid_argument("not a number: " + *text);
  }
  // A value that is neither number nor text gives false, and so does infinity, whose remainder is
  // NaN.
  return number && std::fmod(*number, 1) == 0;
}
bool IsInteger(engine::Value::Kind code) {
  return code == engine::Value::Kind::Int || code == engine::Value::Kind::Long;
}

// ---- many numbers

float GetAverageOfNumbers(const std::vector<float>& arrayNumber) {
  return arrayNumber.empty() ? 0 : Sum(arrayNumber) / float(arrayNumber.size());
}

int16_t Sum(const std::vector<int16_t>& arr) {
  // Adding unsigned keeps the wrap-around defined: 30000 + 30000 is 60000, which comes out as
  // -5536.
  return int16_t(std::accumulate(arr.begin(), arr.end(), uint32_t(0)));
}
int Sum(const std::vector<int>& arr) {
  return Sum(arr, 0);
}
int Sum(const std::vector<int>& arr, int startIndex, int endIndex) {
  uint32_t sum = 0;
  // endIndex is included: 1 to 2 of {1, 2, 3, 4} gives 5. A negative startIndex turns into a huge
  // size_t, so nothing is added.
  for (size_t i = size_t(startIndex); i < arr.size() && int64_t(i) <= endIndex; ++i) sum += uint32_t(arr[i]);
  return int(sum);
}
int64_t Sum(const std::vector<int64_t>& arr) {
  return int64_t(std::accumulate(arr.begin(), arr.end(), uint64_t(0)));
}
float Sum(const std::vector<float>& arr) {
  // The start has to be 0.f, as a plain 0 would make the running sum an int and drop the
  // fractions.
  return std::accumulate(arr.begin(), arr.end(), 0.f);
}

float GetClosestValueFromAnother(float targetNumber, const std::vector<float>& allValues, int& indexFound) {
  auto closer = [=](float a, float b) { return std::abs(a - targetNumber) < std::abs(b - targetNumber); };
  auto closest = std::min_element(allValues.begin(), allValues.end(), closer);
  // The index is settled before anything is read through the iterator, which may be the end. Of
  // equally close values the first one wins.
  indexFound = closest == allValues.end() ? -1 : int(closest - allValues.begin());
  return indexFound < 0 ? 0 : std::abs(*closest - targetNumber);
}

float GetClosestValueFromAnother(float targetNumber, const std::vector<float>& allValues) {
  if (allValues.empty()) throw std::invalid_argument("no values to compare with");
  std::vector<float> whole = allValues;
  for (float& value : whole) value = std::trunc(value);
  int index = 0;
  return GetClosestValueFromAnother(targetNumber, whole, index);
}

// ---- points

Vector3 GetClosestPointArray(Vector3 posEntity, const std::vector<Vector3>& arrayPos, int& indexFound) {
  // Squared distances sort the same way as distances and need no root.
  auto distance = [=](Vector3 point) { return Dot(point - posEntity, point - posEntity); };
  auto closer = [=](Vector3 a, Vector3 b) { return distance(a) < distance(b); };
  auto closest = std::min_element(arrayPos.begin(), arrayPos.end(), closer);
  indexFound = int(closest - arrayPos.begin());
  // For an empty list the index is 0 and at() throws.
  return arrayPos.at(size_t(indexFound));
}

float GetLenghtOfPath(const std::vector<Vector3>& chunkPath) {
  float length = 0;
  for (size_t i = 1; i < chunkPath.size(); ++i) length += (chunkPath[i] - chunkPath[i - 1]).Length();
  return length;
}

// ---- divisors

bool IsPrime(int64_t value) {
  if (value < 2 || value % 2 == 0) return value == 2;
  // Dividing instead of squaring i keeps the test from overflowing near the top of the range. Even
  // divisors are already ruled out.
  for (int64_t i = 3; i <= value / i; i += 2)
    if (value % i == 0) return false;
  return true;
}

int GCD(int m, int n) {
  return int(GCD(int64_t(m), int64_t(n)));
}
int64_t GCD(int64_t m, int64_t n) {
  return std::gcd(m, n);
}
bool IsRelativelyPrime(int64_t m, int64_t n) {
  return GCD(m, n) == 1;
}
int LCM(int m, int n) {
  // Zeros leave early, because two of them would make the divisor below 0.
  if (m == 0 || n == 0) return 0;
  return int(int64_t(m) * n) / GCD(m, n);
}

std::vector<int> FactorsOf(int value) {
  std::vector<int> low, high;
  int64_t v = std::abs(int64_t(value));
  // Divisors come in pairs around the root. For 12, low collects 1, 2, 3 and high 12, 6, 4;
  // appending high backwards gives 1, 2, 3, 4, 6, 12. For 0 the list is empty.
  for (int64_t i = 1; i * i <= v; ++i) {
    if (v % i != 0) continue;
    low.push_back(int(i));
    // The root of a square is its own partner and is listed once: 9 gives 1, 3, 9.
    if (i * i != v) high.push_back(int(v / i));
  }
  low.insert(low.end(), high.rbegin(), high.rend());
  return low;
}
std::vector<int> CommonFactorsOf(int m, int n) {
  // A number divides both exactly when it divides their greatest common divisor: 12 and 18 give 6,
  // hence 1, 2, 3, 6.
  return FactorsOf(GCD(m, n));
}

// ---- counting

uint64_t Factorial(uint32_t value) {
  uint64_t product = 1;
  for (uint64_t i = 2; i <= value && product != 0; ++i) product *= i;  // from 66! on nothing is left of it
  return product;
}

static int64_t Quotient(uint64_t a, uint64_t b) {
  // A factorial that has wrapped to 0 can arrive as the divisor; the result is then 0 instead of a
  // division by zero.
  return b == 0 ? 0 : int64_t(a) / int64_t(b);
}
int64_t FallingFactorial(uint32_t base, uint32_t exp) {
  // 5 and 2 give 5! / 3! = 120 / 6 = 20, which is 5 * 4.
  return exp > base ? 0 : Quotient(Factorial(base), Factorial(base - exp));
}
int64_t RisingFactorial(uint32_t base, uint32_t exp) {
  // 3 and 2 give 4! / 2! = 24 / 2 = 12, which is 3 * 4. Base 0 leaves early because base - 1 would
  // wrap.
  return base == 0 ? 0 : Quotient(Factorial(base + exp - 1), Factorial(base - 1));
}
int64_t BinCoef(uint32_t n, uint32_t k) {
  // 5 over 2 is 20 / 2 = 10; a k above n gives 0 through the falling factorial.
  return Quotient(uint64_t(FallingFactorial(n, k)), Factorial(k));
}
int64_t RisingBinCoef(uint32_t n, uint32_t k) {
  return Quotient(uint64_t(RisingFactorial(n, k)), Factorial(k));
}

}  // namespace zolvek::extension::runtime::ExtMathf
