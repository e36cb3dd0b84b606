#pragma once
#include <cstdint>
#include <iterator>
#include <limits>
#include <string_view>
#include <vector>

#include "engine/base/math.hpp"
#include "engine/base/value.hpp"

namespace engine {
class AnimationCurve;
}

// Integers wrap around when they overflow.
namespace zolvek::extension::runtime::ExtMathf {

using engine::Vector3;

// ---- ranges
// From one range onto another; a value outside the first lands outside the second.
double Remap(double value, double from1, double to1, double from2, double to2);
float Remap(float value, float from1, float to1, float from2, float to2);
float Remap(float value, float from1, float to1, float from2, float to2,
            const engine::AnimationCurve& animationCurve);
// 0 when the bounds are the wrong way round.
float SetBetween(float currentValue, float value1, float value2);
int SetBetween(int currentValue, int value1, int value2);
float Min(float value1, float value2, float value3);
float Max(float value1, float value2, float value3);
// The same distance from the other end. The middle of whole numbers is a whole number, cut towards 0.
float MirrorFromInterval(float x, float minInterval, float maxInterval);
int MirrorFromInterval(int x, int minInterval, int maxInterval);
float SymetricToPivotPoint(float x, float a);
int SymetricToPivotPoint(int x, int a);

// ---- single numbers
double Abs(double value);
float Round(float value, int digits);  // halves go to the even neighbour; negative digits round to tens
bool IsNaN(float value);
float Squared(float value);
float Squared(int value);
float LogBaseOf(float value, float base);
bool IsHex(std::string_view value);  // by its prefix alone: 0x, &h or #, and something behind it
// Whether a number has no fraction. Texts are read as numbers; one that is none throws.
bool IsInteger(const engine::Value& value);
bool IsInteger(engine::Value::Kind code);

// ---- many numbers
float GetAverageOfNumbers(const std::vector<float>& arrayNumber);
int16_t Sum(const std::vector<int16_t>& arr);
int Sum(const std::vector<int>& arr);
int Sum(const std::vector<int>& arr, int startIndex, int endIndex = std::numeric_limits<int>::max());
int64_t Sum(const std::vector<int64_t>& arr);
float Sum(const std::vector<float>& arr);

template <std::input_iterator Iterator>
float Product(Iterator begin, Iterator end) {  // 1 for nothing
  float product = 1;
  for (; begin != end; ++begin) product *= float(*begin);
  return product;
}
template <class Number>
float Product(const std::vector<Number>& arr) {  // no number for nothing
  return arr.empty() ? std::numeric_limits<float>::quiet_NaN() : Product(arr.begin(), arr.end());
}

// The distance to the closest value; the index is -1 when there are none.
float GetClosestValueFromAnother(float targetNumber, const std::vector<float>& allValues, int& indexFound);
// The same with the values cut to whole numbers; it throws when there are none.
float GetClosestValueFromAnother(float targetNumber, const std::vector<float>& allValues);

// ---- points
Vector3 GetClosestPointArray(Vector3 posEntity, const std::vector<Vector3>& arrayPos, int& indexFound);
float GetLenghtOfPath(const std::vector<Vector3>& chunkPath);

// ---- divisors
bool IsPrime(int64_t value);
int GCD(int m, int n);  // with 0: the other one
int64_t GCD(int64_t m, int64_t n);
bool IsRelativelyPrime(int64_t m, int64_t n);
int LCM(int m, int n);  // with the sign of the product
std::vector<int> FactorsOf(int value);
std::vector<int> CommonFactorsOf(int m, int n);

// ---- counting; exact up to 20!, and 0 where nothing is defined
uint64_t Factorial(uint32_t value);
int64_t FallingFactorial(uint32_t base, uint32_t exp);
int64_t RisingFactorial(uint32_t base, uint32_t exp);
int64_t BinCoef(uint32_t n, uint32_t k);
int64_t RisingBinCoef(uint32_t n, uint32_t k);

}  // namespace zolvek::extension::runtime::ExtMathf
