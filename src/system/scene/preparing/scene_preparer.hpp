#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/scene/preparing/preparation_token.hpp"

namespace zolvek::system::scene {

struct IScenePreparer {
  virtual ~IScenePreparer() = default;
  virtual void BeginPreparation() = 0;
  virtual void SendReadyToStartEventInScene() = 0;
};

// A scene with one of these starts together with the other scenes of its group: each prepares when it is told
// to, marks itself as ready, and starts when all are.
class ScenePreparer : public engine::Component, public IScenePreparer {
 public:
  engine::Event<> OnPreparationCanBegin;
  engine::Event<> OnAllScenesReadyToStart;

  void MarkSceneAsReady();  // does nothing once the scene has started or its context has been left
  bool WaitsForStart() const { return _isRegistered; }

  void OnFirstFrame() override;
  void OnDestroy() override;
  void BeginPreparation() override;
  void SendReadyToStartEventInScene() override;

 private:
  void Withdraw();

  engine::Ref<IScenesLauncher> _sceneLauncher;
  engine::Ref<token::ITokenScenePreparationRetriever> _tokenGetter;
  token::PreparationToken _token;  // the one it registered with
  bool _isRegistered = false;
};

std::vector<ScenePreparer*> PreparersOf(engine::SceneHandle scene);
bool HoldsPreparer(engine::SceneHandle scene);

}  // namespace zolvek::system::scene
