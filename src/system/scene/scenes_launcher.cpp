#include "system/scene/scenes_launcher.hpp"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "engine/base/log.hpp"
#include "engine/object/engine.hpp"
#include "system/scene/preparing/scene_preparer.hpp"

namespace zolvek::system::scene {

using token::PreparationToken;

bool ScenesLauncher::HasStarted(PreparationToken group) const {
  return std::ranges::count(_startedTokens, group) > 0;
}

// ---- the queue of groups

void ScenesLauncher::EnqueueNextTokenToBeSetup(PreparationToken preparationToken, int scenesToWaitCount) {
  _nextTokens.push_back({scenesToWaitCount, preparationToken});
  bool isIdle = !_isSetUpInProgress || _isScenesReadyEventAlreadySent;
  if (_nextTokens.size() == 1 && isIdle) LaunchScenePreparationForNextToken();
}

void ScenesLauncher::LaunchScenePreparationForNextToken() {
  while (!_nextTokens.empty() && _nextTokens.front().ScenesCount <= 0) {
    _startedTokens.push_back(_nextTokens.front().AssociatedToken);
    _nextTokens.pop_front();
  }
  if (_nextTokens.empty()) return _onScenesReadyToStart();

  ScenePreparationDetails next = _nextTokens.front();
  _nextTokens.pop_front();
  _currentToken = next.AssociatedToken;
  _scenesInPreparations = FiledUnder(_currentToken);
  _sceneReadyStates.assign(_scenesInPreparations->size(), false);
  LaunchSetUpOfAllScenes(next.ScenesCount);
}

void ScenesLauncher::StopAutomaticSetupOfAllScenes() {
  _isSetUpInProgress = false;
  _isScenesReadyEventAlreadySent = false;
  _nextTokens.clear();
  _scenesToPreparePerToken.clear();
  _scenesInPreparations = std::make_shared<Preparers>();
  _sceneReadyStates.clear();
  _currentToken = {};
  _startedTokens.clear();
}

// ---- the group whose turn it is

void ScenesLauncher::LaunchSetUpOfAllScenes(int numberOfScenesToWait) {
  _scenesCountToBeReady = numberOfScenesToWait;
  _isSetUpInProgress = true;
  _isScenesReadyEventAlreadySent = false;
  BeginPreparations();
}

// From the last to the first. One of them may start the group, or even leave the context.
void ScenesLauncher::BeginPreparations() {
  Preparers preparers = *_scenesInPreparations;
  for (IScenePreparer* preparer : std::views::reverse(preparers))
    if (std::ranges::count(*_scenesInPreparations, preparer))
      engine::Guard("scene", [&] { preparer->BeginPreparation(); });
}

void ScenesLauncher::MarkSceneReadyToBegin(IScenePreparer* scenePreparer) {
  int position = PositionOf(scenePreparer);
  if (position < 0)
    throw std::invalid_argument(
        "The scenePreparer passed in parameter doesn't exists in the scene in preparations");
  _sceneReadyStates[position] = true;
  LaunchWhenAllAreReady();
}

void ScenesLauncher::LaunchWhenAllAreReady() {
  if (engine::Engine::Current().IsQuitting()) return;  // the scenes that end leave none to wait for
  if (_isScenesReadyEventAlreadySent || std::ranges::count(_sceneReadyStates, true) != _scenesCountToBeReady)
    return;
  _isScenesReadyEventAlreadySent = true;
  LaunchAllScenes();
}

void ScenesLauncher::LaunchAllScenes() {
  _isSetUpInProgress = false;
  auto group = _scenesInPreparations;
  Preparers preparers = *group;
  for (IScenePreparer* preparer : std::views::reverse(preparers))
    engine::Guard("scene", [&] { preparer->SendReadyToStartEventInScene(); });
  if (group != _scenesInPreparations) return;  // one of them has left the context
  _startedTokens.push_back(_currentToken);
  _onScenesReadyToStart();
  if (group == _scenesInPreparations) LaunchScenePreparationForNextToken();
}

// ---- who takes part

int ScenesLauncher::PositionOf(IScenePreparer* preparer) const {
  for (int i = int(_scenesInPreparations->size()) - 1; i >= 0; --i)
    if (_scenesInPreparations->at(i) == preparer) return i;
  return -1;
}

void ScenesLauncher::AddSceneInPreparation(IScenePreparer* scenePreparer) {
  _scenesInPreparations->push_back(scenePreparer);
  _sceneReadyStates.push_back(false);
  if (_isSetUpInProgress) scenePreparer->BeginPreparation();
}

void ScenesLauncher::RemoveSceneInPreparation(IScenePreparer* scenePreparer) {
  int position = PositionOf(scenePreparer);
  if (position < 0) return;
  _scenesInPreparations->erase(_scenesInPreparations->begin() + position);
  _sceneReadyStates.erase(_sceneReadyStates.begin() + position);
  if (!_isSetUpInProgress) return;
  --_scenesCountToBeReady;  // it has gone, so nobody waits for it
  LaunchWhenAllAreReady();
}

std::shared_ptr<ScenesLauncher::Preparers> ScenesLauncher::FiledUnder(PreparationToken token) {
  auto found = std::ranges::find(_scenesToPreparePerToken, token, &TokenToSceneToPrepare::Token);
  if (found != _scenesToPreparePerToken.end()) return found->ScenesToPrepare;
  return _scenesToPreparePerToken.emplace_back(token, std::make_shared<Preparers>()).ScenesToPrepare;
}

void ScenesLauncher::AddSceneInPreparationByToken(ScenePreparer* scenePreparer,
                                                  PreparationToken preparationToken) {
  if (preparationToken == _currentToken)
    AddSceneInPreparation(scenePreparer);
  else
    FiledUnder(preparationToken)->push_back(scenePreparer);
}

void ScenesLauncher::RemoveSceneInPreparationByToken(ScenePreparer* scenePreparer,
                                                     PreparationToken preparationToken) {
  if (preparationToken == _currentToken) return RemoveSceneInPreparation(scenePreparer);
  if (std::erase(*FiledUnder(preparationToken), scenePreparer) == 0) return;
  for (ScenePreparationDetails& waiting : _nextTokens)
    if (waiting.AssociatedToken == preparationToken) --waiting.ScenesCount;
}

}  // namespace zolvek::system::scene
