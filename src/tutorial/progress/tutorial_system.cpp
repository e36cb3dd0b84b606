#include "tutorial/progress/tutorial_system.hpp"

#include <algorithm>

namespace zolvek::system::tutorial {

void TutorialSystem::Initialize(std::shared_ptr<ITutorialPersistenceInterface> peristenceInterface) {
  if (!peristenceInterface) return SetCurrentState(SystemState::READY);
  SetCurrentState(SystemState::INITIALIZING);
  _persistenceInterface = std::move(peristenceInterface);
  _persistenceInterface->Load({this, &TutorialSystem::OnLoad});
}

void TutorialSystem::OnLoad(const ITutorialLoadResult& result) {
  TutorialLoadResult loaded = result.Success ? result : TutorialLoadResult{};
  _objectives = std::move(loaded.Objectives);
  _currentProgress = std::move(loaded.CurrentProgress);
  _completed = std::move(loaded.Completed);
  _maxCompleted = std::move(loaded.MaxCompleted);
  SetCurrentState(result.Success ? SystemState::READY : SystemState::NOTREADY);
}

int32_t TutorialSystem::GetObjective(const std::string& slug) const {
  return _objectives.contains(slug) ? _objectives.at(slug) : 0;
}

int32_t TutorialSystem::GetProgress(const std::string& slug) const {
  return _currentProgress.contains(slug) ? _currentProgress.at(slug) : 0;
}

bool TutorialSystem::AddProgress(const std::string& slug, int32_t value, bool& firstTimeCompleted) {
  if (_persistenceInterface) _persistenceInterface->AddProgress(slug, value);
  int32_t& progress = _currentProgress[slug];
  progress = int32_t(std::clamp<int64_t>(int64_t(progress) + value, INT32_MIN, INT32_MAX));
  firstTimeCompleted = false;
  if (progress < GetObjective(slug) || !_completed.insert(slug).second) return false;
  firstTimeCompleted = _maxCompleted.insert(slug).second;
  OnObjectiveReached(slug);
  return true;
}

}  // namespace zolvek::system::tutorial
