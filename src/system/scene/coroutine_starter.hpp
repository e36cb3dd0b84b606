#pragma once
#include "engine/object/component.hpp"

namespace zolvek::system::scene {

// Runs the routines of whoever is no scene component.
struct ICoroutineStarter {
  virtual ~ICoroutineStarter() = default;
  virtual engine::RoutineHandle StartCoroutine(engine::Routine methodToRun) = 0;
  virtual void StopCoroutine(engine::RoutineHandle coroutineToStop) = 0;
};

// The one that lives as long as the client. It registers at its first frame.
class SceneCoroutineStarter : public engine::Component, public ICoroutineStarter {
 public:
  void OnFirstFrame() override;
  void OnDestroy() override;
  engine::RoutineHandle StartCoroutine(engine::Routine methodToRun) override;
  void StopCoroutine(engine::RoutineHandle coroutineToStop) override;
};

}  // namespace zolvek::system::scene
