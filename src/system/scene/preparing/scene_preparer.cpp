/*
 * Takes a scene through its start: it registers with the launcher under its group's token, reports
 * when the scene is prepared and passes the start signal on. It counts as registered from its
 * first frame until it starts or is destroyed, whichever comes first.
 */
#include "system/scene/preparing/scene_preparer.hpp"

#include <algorithm>

#include "engine/object/scene.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/preparing/token_retriever.hpp"
#include "system/scene/scenes_launcher.hpp"

namespace zolvek::system::scene {

void ScenePreparer::OnFirstFrame() {
  _sceneLauncher = system::Get<IScenesLauncher>();
  _tokenGetter = system::Get<token::ITokenScenePreparationRetriever>();
  _token = _tokenGetter->GetToken(OwnScene());
  _isRegistered = true;
  _sceneLauncher->AddSceneInPreparationByToken(this, _token);
}

void ScenePreparer::OnDestroy() {
  Withdraw();
}

void ScenePreparer::BeginPreparation() {
  if (OnPreparationCanBegin.Empty())
    MarkSceneAsReady();
  else
    OnPreparationCanBegin();
}

void ScenePreparer::MarkSceneAsReady() {
  // The token is asked for again because the retriever may have moved to another context. A scene
  // that context hasn't loaded gets DEFAULT_TOKEN, which differs from the stored one, so a late
  // report is dropped.
  if (_isRegistered && _tokenGetter->GetToken(OwnScene()) == _token)
    _sceneLauncher->MarkSceneReadyToBegin(this);
}

void ScenePreparer::SendReadyToStartEventInScene() {
  // Withdrawn first, so listeners of the event already see WaitsForStart() as false.
  Withdraw();
  OnAllScenesReadyToStart();
}

void ScenePreparer::Withdraw() {
  if (_isRegistered && _sceneLauncher) _sceneLauncher->RemoveSceneInPreparationByToken(this, _token);
  _isRegistered = false;
}

std::vector<ScenePreparer*> PreparersOf(engine::SceneHandle scene) {
  std::vector<ScenePreparer*> preparers;
  for (engine::SceneObject* root : engine::scenes::Roots(scene))
    std::ranges::copy(root->GetAll<ScenePreparer>(), std::back_inserter(preparers));
  return preparers;
}

bool HoldsPreparer(engine::SceneHandle scene) {
  return !PreparersOf(scene).empty();
}

}  // namespace zolvek::system::scene
