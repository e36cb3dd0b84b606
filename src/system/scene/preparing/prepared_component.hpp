#pragma once
#include "engine/object/scene.hpp"
#include "system/scene/preparing/scene_preparer.hpp"

namespace zolvek::system::scene {

// The main component of a scene that is no screen. It takes a frame to prepare, and starts when all scenes of
// its group are ready.
class PreparedComponent : public engine::Component {
 public:
  engine::Ref<ScenePreparer> _scenePreparer;  // set in the scene

  void OnCreate() override;

 protected:
  virtual void OnPreparation() {}
  virtual void OnReady() = 0;

 private:
  void BeginPreparation();
  engine::Routine Prepare();
  void Start();
};

template <std::derived_from<PreparedComponent> T>
T* AddPrepared(engine::SceneBuilder& scene, std::string_view name) {
  engine::SceneObject* root = scene.Add(name);
  auto* preparer = root->Add<ScenePreparer>();
  T* component = root->Add<T>();
  component->_scenePreparer = preparer;
  return component;
}

}  // namespace zolvek::system::scene
