#pragma once
#include "engine/object/asset.hpp"

namespace zolvek::system::scene {

// Names one scene by its path.
class SceneReference {
 public:
  const std::string& Path() const { return _path; }
  void ForcePathTo(std::string path) { _path = std::move(path); }
  operator const std::string&() const { return _path; }

 private:
  std::string _path;
};

enum class SceneType {
  NOTHING = 0,
  UI_HUD = 1,
  MENU_FULLSCREEN = 2,
  UI_IN_GAMEPLAY = 3,
  MENU_POPUP = 4,
  MAIN_SCENE = 20,
  UNKNOWN = -1
};

namespace subcontext {

// A group of scenes that load together, or a part of one.
class ASubContextScenes : public engine::Asset {
 public:
  virtual int NumberOfSubContext() const;
  std::vector<std::string> FindAllScenesPath() const;
  virtual void FindAllScenesPathAndSetItInto(std::vector<std::string>& allScenesPathReceiver) const = 0;
  virtual int CountScenesThatNeedsSetup() const = 0;  // of the loaded ones
};

class CompositeSubContextScenes : public ASubContextScenes {
 public:
  std::vector<ASubContextScenes*> SubContextsToLoad;

  int NumberOfSubContext() const override;
  void FindAllScenesPathAndSetItInto(std::vector<std::string>& allScenesPathReceiver) const override;
  int CountScenesThatNeedsSetup() const override;
};

}  // namespace subcontext

// One scene, as everybody names it who builds, shows or hides it. The same scene is the same object.
class TypedScene : public subcontext::ASubContextScenes {
 public:
  SceneType Type = SceneType::NOTHING;

  const std::string& ScenePath() const { return _sceneReference.Path(); }
  void SetScenePath(std::string path) { _sceneReference.ForcePathTo(std::move(path)); }
  bool IsLoaded() const;
  bool HasToBeSetupedAtRuntime() const;  // it is there and holds a scene preparer

  int NumberOfSubContext() const override { return 1; }
  void FindAllScenesPathAndSetItInto(std::vector<std::string>& allScenesPathReceiver) const override;
  int CountScenesThatNeedsSetup() const override { return HasToBeSetupedAtRuntime() ? 1 : 0; }

 private:
  SceneReference _sceneReference;
};

// The scene of that path. Each has a function of its own: TypedScene& HomePageScene() { return
// SceneAt("menu/home"); }
TypedScene& SceneAt(const std::string& path);

}  // namespace zolvek::system::scene
