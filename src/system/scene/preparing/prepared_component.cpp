/*
 * Ties a component to its scene's preparer: it prepares on one event, reports ready a frame later
 * and starts on the other.
 */
#include "system/scene/preparing/prepared_component.hpp"

namespace zolvek::system::scene {

void PreparedComponent::OnCreate() {
  // Has to be added before the preparer begins, because a preparer without listeners marks its
  // scene ready at once.
  _scenePreparer->OnPreparationCanBegin.Add(this, &PreparedComponent::BeginPreparation);
  _scenePreparer->OnAllScenesReadyToStart.Add(this, &PreparedComponent::Start);
}

void PreparedComponent::BeginPreparation() {
  _scenePreparer->OnPreparationCanBegin.Remove(this, &PreparedComponent::BeginPreparation);
  StartRoutine(Prepare());
}

engine::Routine PreparedComponent::Prepare() {
  engine::Guard("OnPreparation", [this] { OnPreparation(); });  // a failure does not hold back the group
  co_await engine::NextFrame();
  _scenePreparer->MarkSceneAsReady();
}

void PreparedComponent::Start() {
  _scenePreparer->OnAllScenesReadyToStart.Remove(this, &PreparedComponent::Start);
  OnReady();
}

}  // namespace zolvek::system::scene
