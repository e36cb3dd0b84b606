#pragma once
#include "engine/routine/event.hpp"
#include "system/names.hpp"

namespace zolvek::system::scene {

// Leads from one context to the next.
struct ISceneSwitcherSystem {
  virtual ~ISceneSwitcherSystem() = default;
  virtual bool IsLoadingANewContext() const = 0;
  // While a context loads, the last request made is kept and taken at the end of the current group.
  virtual void SwitchToContext(ContextScenes& newContext) = 0;
  virtual void OverrideCurrentContextWithoutLoadingTo(ContextScenes& newContext) = 0;
  virtual engine::Event<ContextScenes&>& OnNewContextLoaded() = 0;
  virtual void IncreaseLoadPriorityOfTypedScene(const TypedScene& scene) = 0;
  virtual ContextScenes* GetCurrentContextScenes() const = 0;  // null before the first switch
};

}  // namespace zolvek::system::scene
