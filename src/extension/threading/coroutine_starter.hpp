#pragma once
#include "extension/utils/singletons.hpp"

// Exists once in the scenes and hosts routines of those who have no component of their own.
class CoroutineStarter : public zolvek::utils::SingletonMono<CoroutineStarter> {
 public:
  ~CoroutineStarter() override;
};
