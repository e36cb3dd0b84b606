/*
 * Offers this component's own routines to others through the registry, from its first frame until
 * it is destroyed.
 */
#include "system/scene/coroutine_starter.hpp"

#include "system/registry/registry.hpp"

namespace zolvek::system::scene {

void SceneCoroutineStarter::OnFirstFrame() {
  DependencyInjectorSingleton::Instance()->Map<ICoroutineStarter>(this);
}

void SceneCoroutineStarter::OnDestroy() {
  Unregister<ICoroutineStarter>(this);
}

engine::RoutineHandle SceneCoroutineStarter::StartCoroutine(engine::Routine methodToRun) {
  // The routine belongs to this component, not to the caller.
  return StartRoutine(std::move(methodToRun));
}

void SceneCoroutineStarter::StopCoroutine(engine::RoutineHandle coroutineToStop) {
  coroutineToStop.Stop();
}

}  // namespace zolvek::system::scene
