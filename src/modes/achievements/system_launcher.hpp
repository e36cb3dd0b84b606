#pragma once
#include "system/registry/registry.hpp"

namespace zolvek::system {

namespace social {

// The phone's own achievements.
struct ISocialAchievement {
  virtual ~ISocialAchievement() = default;
  virtual void Authenticate() = 0;  // signs the player in to them
};

class SocialSystem : public engine::Object, public ISocialAchievement {
 public:
  void Authenticate() override;
};

}  // namespace social

// Holds the systems behind the achievements, each under its interface.
class SystemLauncherWrapper : public engine::Component {
 public:
  SystemLauncherWrapper();

  template <class T>
  engine::Ref<T> RetrieveSystem() const {
    return _systems.Get<T>();
  }

 private:
  social::SocialSystem _socialSystem;
  DependencyInjector _systems;
};

}  // namespace zolvek::system
