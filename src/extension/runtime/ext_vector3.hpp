#pragma once
#include <vector>

#include "engine/base/math.hpp"

namespace zolvek::extension::runtime::ExtVector3 {

using engine::Vector3;

Vector3 FastNormalized(Vector3 vec1);
float SqrDistance(Vector3 a, Vector3 b);
bool IsClose(Vector3 val, Vector3 about, float range);
Vector3 ProjectAOnB(Vector3 A, Vector3 B);
// 1: to the right, -1: to the left, 0: neither. How far goes into the last two.
int IsRightOrLeft(Vector3 forwardDir, Vector3 upDir, Vector3 toGoDir, float& dotLeft, float& dotRight);
std::vector<Vector3> EvenlyRepartitionOfPointsOnSphere(int numberOfPoints);  // of radius 1
float Angle360(Vector3 a, Vector3 b);                                        // degrees, never above 180

}  // namespace zolvek::extension::runtime::ExtVector3

namespace zolvek::extension::runtime::ExtQuaternion {

engine::Vector3 GetForwardVector(engine::Quaternion q);

}  // namespace zolvek::extension::runtime::ExtQuaternion
