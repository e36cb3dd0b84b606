/*
 * Checks arithmetic, number theory and vector helpers against worked examples, with emphasis on
 * inputs at the edge: empty lists, zero, negative numbers, reversed bounds and overflow. Most
 * calls depend on nothing but their arguments. A recorder catches the message about reversed
 * bounds, and the timed moves need an engine whose step sets the frame time. Those moves keep no
 * progress themselves: the caller passes the returned time into the next call.
 */
#include "extension/runtime/ext_mathf.hpp"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/object/engine.hpp"
#include "extension/runtime/ext_vector3.hpp"
#include "extension/runtime/objects/physics_utils.hpp"
#include "support/log_recorder.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;
using namespace zolvek::extension::runtime::ExtMathf;

namespace {

TEST(Numbers, Examples) {
  // Every result is widened to double so that one loop can compare integer and float versions.
  // Halves round to the even neighbour, 2.5 to 2 and 3.5 to 4, and negative digits round left of
  // the point, 1234 to 1200. Remap does not clamp, so 15 on a scale to 10 gives 1.5. Mirroring
  // whole numbers fits a middle cut to a whole number: between 0 and 3 it is 1, which takes 0 to
  // 2, while the float version gives 3.
  std::pair<double, double> cases[] = {
      {Round(2.5f, 0), 2},
      {Round(3.5f, 0), 4},
      {Round(-2.5f, 0), -2},
      {Round(-3.5f, 0), -4},
      {Round(1.26f, 1), 1.3f},
      {Round(0.125f, 2), 0.12f},
      {Round(1234, -2), 1200},
      {Remap(15.f, 0, 10, 0, 1), 1.5f},
      {Remap(2., 0, 10, 1, 0), 0.8},
      {SetBetween(-1, 0, 10), 0},
      {SetBetween(11.f, 0.f, 10.f), 10},
      {SetBetween(3, 3, 3), 3},
      {MirrorFromInterval(0, 0, 2), 2},
      {MirrorFromInterval(2, 0, 2), 0},
      {MirrorFromInterval(0, 0, 3), 2},
      {MirrorFromInterval(0.f, 0.f, 3.f), 3},
      {MirrorFromInterval(0, -3, 0), -2},
      {GetAverageOfNumbers({}), 0},
      {Product(std::vector{2, 3}), 6},
  };
  for (auto& [got, wanted] : cases) EXPECT_DOUBLE_EQ(got, wanted) << "wanted " << wanted;

  LogRecorder log;
  EXPECT_EQ(SetBetween(5, 10, 0), 0);
  EXPECT_TRUE(log.Has("E value2 can be less than value1"));
}

TEST(Numbers, SumsOfAPartStayInside) {
  std::vector<int> numbers{1, 2, 3, 4};
  // From index 1 this adds 2 + 3. A part that runs past the end is cut short, and one that starts
  // past it gives 0.
  EXPECT_EQ(Sum(numbers, 1, 2), 5);
  EXPECT_EQ(Sum(numbers, 2), 7);
  EXPECT_EQ(Sum(numbers, 3, 100), 4);
  EXPECT_EQ(Sum(numbers, 5, 9), 0);
  // The sum keeps the element type, so 32768 wraps round in 16 bits.
  EXPECT_EQ(Sum(std::vector<int16_t>{32767, 1}), -32768);
  std::vector<int> none;
  // An empty container has no product, but an empty pair of iterators gives the neutral 1.
  EXPECT_TRUE(IsNaN(Product(none)));
  EXPECT_EQ(Product(none.begin(), none.end()), 1);
}

TEST(Numbers, Closest) {
  int index = 0;
  EXPECT_EQ(GetClosestValueFromAnother(2.5f, {5, 1, 3.75f}), 0.5f) << "3.75 counts as 3";
  EXPECT_EQ(GetClosestValueFromAnother(2.5f, {5, 1, 3.75f}, index), 1.25f);
  EXPECT_EQ(index, 2);
  EXPECT_EQ(GetClosestValueFromAnother(2.5f, {5, 3, 2}, index), 0.5f);
  EXPECT_EQ(index, 1) << "the first of two";
  // The points (0, 1) and (1, 0) are equally far from the origin, and the first one wins.
  EXPECT_EQ(GetClosestPointArray({}, {{9, 9}, {0, 1}, {1, 0}}, index), Vector3(0, 1));
  EXPECT_EQ(index, 1);
}

TEST(Numbers, PrimesAndDivisors) {
  std::vector<int64_t> primes;
  // Starting below zero also covers negative numbers, 0 and 1, none of which is prime.
  for (int64_t i = -7; i < 50; ++i)
    if (IsPrime(i)) primes.push_back(i);
  EXPECT_EQ(primes, (std::vector<int64_t>{2, 3, 5, 7, 11, 13, 17, 19, 23, 29, 31, 37, 41, 43, 47}));
  EXPECT_EQ(GCD(-12, 18), 6);
  EXPECT_EQ(GCD(-12, 0), 12);
  EXPECT_TRUE(IsRelativelyPrime(8, 15));
  EXPECT_EQ(LCM(4, 6), 12);
  // The sign survives in the least common multiple, -4 * 6 / 2, whereas the greatest common
  // divisor is positive.
  EXPECT_EQ(LCM(-4, 6), -12);
  EXPECT_EQ(LCM(0, 6), 0);
  EXPECT_EQ(FactorsOf(12), (std::vector{1, 2, 3, 4, 6, 12}));
  // A negative number has the divisors of its magnitude, and the root 4 is listed once although it
  // pairs with itself.
  EXPECT_EQ(FactorsOf(-16), (std::vector{1, 2, 4, 8, 16}));
  EXPECT_EQ(FactorsOf(0), std::vector<int>());
  EXPECT_EQ(CommonFactorsOf(10, 15), (std::vector{1, 5}));
}

TEST(Numbers, Counting) {
  EXPECT_EQ(Factorial(0), 1u);
  // This is the largest factorial that fits into 64 unsigned bits; the next one is reduced modulo
  // 2 to the power of 64.
  EXPECT_EQ(Factorial(20), 2432902008176640000u);
  EXPECT_EQ(Factorial(21), 14197454024290336768u) << "wrapped";
  // Falling multiplies 5 * 4 and rising 3 * 4. The two coefficients below divide these by 2!,
  // giving 10 and 6.
  EXPECT_EQ(FallingFactorial(5, 2), 20);
  EXPECT_EQ(RisingFactorial(3, 2), 12);
  EXPECT_EQ(BinCoef(5, 2), 10);
  EXPECT_EQ(RisingBinCoef(3, 2), 6);
  EXPECT_EQ(BinCoef(2, 5), 0);
  EXPECT_EQ(RisingFactorial(0, 3), 0);
  EXPECT_EQ(BinCoef(4000000000, 100), 0) << "far out of range, but it ends";
}

TEST(Numbers, HexadecimalByItsPrefix) {
  // Only the prefix decides, after an optional space and sign, so the digits behind it may be
  // nonsense; but something must follow it.
  for (const char* text : {"0xZZ", " -#1", "&H1", "+0X1"}) EXPECT_TRUE(IsHex(text)) << text;
  for (const char* text : {"ff", "#", "", " -", "0", "01"}) EXPECT_FALSE(IsHex(text)) << text;
}

TEST(Numbers, WholeOnes) {
  // Text is read as a number first, so "1.5" is merely not whole, while text that is no number
  // throws.
  for (Value value : {Value(3), Value(4.0), Value("12"), Value(true)}) EXPECT_TRUE(IsInteger(value));
  for (Value value : {Value(), Value(4.5f), Value("1.5"), Value::List({1})}) EXPECT_FALSE(IsInteger(value));
  EXPECT_THROW(IsInteger(Value("twelve")), std::invalid_argument);
}

TEST(Vectors, Sides) {
  float left = 0, right = 0;
  EXPECT_EQ(ExtVector3::IsRightOrLeft({0, 0, 1}, {0, 1, 0}, {1, 0, 0}, left, right), 1);
  EXPECT_EQ(right, 1);
  EXPECT_EQ(left, -1);
  // A target straight ahead is on neither side.
  EXPECT_EQ(ExtVector3::IsRightOrLeft({0, 0, 1}, {0, 1, 0}, {0, 0, 1}, left, right), 0);
  EXPECT_FLOAT_EQ(ExtVector3::Angle360({1, 0}, {-2, 0}), 180);
  EXPECT_FLOAT_EQ(ExtVector3::Angle360({1, 0}, {0, -1}), 90) << "never the long way round";
  // The dot product 30 over the squared length 100 scales (10, 0) to (3, 0). A zero vector has no
  // direction, and the projection onto it is zero.
  EXPECT_EQ(ExtVector3::ProjectAOnB({3, 4}, {10, 0}), Vector3(3, 0));
  EXPECT_EQ(ExtVector3::ProjectAOnB({3, 4}, {}), Vector3());
}

TEST(Vectors, PointsOnASphere) {
  EXPECT_EQ(ExtVector3::EvenlyRepartitionOfPointsOnSphere(0).size(), 0u);
  EXPECT_EQ(ExtVector3::EvenlyRepartitionOfPointsOnSphere(1), std::vector<Vector3>{Vector3(1, 0, 0)});
  auto points = ExtVector3::EvenlyRepartitionOfPointsOnSphere(50);
  for (Vector3 point : points) EXPECT_NEAR(point.Length(), 1, 1e-5f);
}

TEST(Vectors, SphericalSteps) {
  // Opposite vectors leave the plane of the turn open, so only the length and the missing height
  // are checked, not the side it passes on.
  Vector3 across = Slerp(Vector3(0, 3, 0), Vector3(0, -3, 0), 0.5f);
  EXPECT_NEAR(across.Length(), 3, 1e-5f);
  EXPECT_NEAR(across.y, 0, 1e-5f);
  // A third of the right angle is 30 degrees, and the length moves along too: 2 + (4 - 2) / 3.
  Vector3 third = Slerp(Vector3(2, 0), Vector3(0, 4), 1 / 3.f);
  EXPECT_NEAR(third.Length(), 8 / 3.f, 1e-5f);
  EXPECT_NEAR(Angle(third, {1, 0}), 30, 1e-3f);
}

TEST(Vectors, TimedMoves) {
  Engine engine;
  SceneObject* object = NewSceneObject("mover");
  engine.Step(0.5f);
  // The target comes before the start. The step of 0.5 is half of the duration of 1, so the object
  // stands midway and 0.5 comes back as the elapsed time.
  float elapsed = PhysicsUtils::LerpPosition(object, {10, 0}, {0, 0}, 0, 1);
  EXPECT_EQ(elapsed, 0.5f);
  EXPECT_EQ(object->Position(), Vector3(5, 0));
  EXPECT_EQ(PhysicsUtils::LerpPosition(object, {10, 0}, {0, 0}, elapsed, 1), -1);
  EXPECT_EQ(object->Position(), Vector3(10, 0));
  // A time of -1 means finished: passing it in again moves nothing, not even towards a new target.
  EXPECT_EQ(PhysicsUtils::LerpPosition(object, {99, 0}, {0, 0}, -1, 1), -1);
  EXPECT_EQ(object->Position(), Vector3(10, 0));
  // A speed of 4 for half a second covers 2 of the 3 units and leaves 1; the next call stops at
  // the target instead of passing it.
  EXPECT_EQ(PhysicsUtils::TowardPosition(object, {10, 3}, 4), 1);
  EXPECT_EQ(PhysicsUtils::TowardPosition(object, {10, 3}, 4), 0);
}

}  // namespace
