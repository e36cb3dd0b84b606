#pragma once
#include <deque>
#include <memory>
#include <vector>

#include "engine/routine/event.hpp"
#include "system/scene/preparing/preparation_token.hpp"

namespace zolvek::system::scene {

struct IScenePreparer;
class ScenePreparer;

// Starts the scenes of a group together, one group after another.
struct IScenesLauncher {
  using PreparationToken = token::PreparationToken;
  virtual ~IScenesLauncher() = default;
  virtual engine::Event<>& OnScenesReadyToStart() = 0;
  virtual void LaunchSetUpOfAllScenes(int numberOfScenesToWait) = 0;
  virtual void MarkSceneReadyToBegin(IScenePreparer* scenePreparer) = 0;
  virtual void AddSceneInPreparation(IScenePreparer* scenePreparer) = 0;
  virtual void RemoveSceneInPreparation(IScenePreparer* scenePreparer) = 0;
  virtual void StopAutomaticSetupOfAllScenes() = 0;
  virtual void AddSceneInPreparationByToken(ScenePreparer* scenePreparer,
                                            PreparationToken preparationToken) = 0;
  virtual void EnqueueNextTokenToBeSetup(PreparationToken preparationToken, int scenesToWaitCount) = 0;
  virtual void RemoveSceneInPreparationByToken(ScenePreparer* scenePreparer,
                                               PreparationToken preparationToken) = 0;
  virtual bool HasStarted(PreparationToken group) const = 0;
};

class ScenesLauncher : public engine::Object, public IScenesLauncher {
 public:
  engine::Event<>& OnScenesReadyToStart() override { return _onScenesReadyToStart; }
  void LaunchSetUpOfAllScenes(int numberOfScenesToWait) override;
  void MarkSceneReadyToBegin(IScenePreparer* scenePreparer) override;
  void AddSceneInPreparation(IScenePreparer* scenePreparer) override;
  void RemoveSceneInPreparation(IScenePreparer* scenePreparer) override;
  void StopAutomaticSetupOfAllScenes() override;  // and forgets all groups: their context is being left
  void AddSceneInPreparationByToken(ScenePreparer* scenePreparer, PreparationToken preparationToken) override;
  void EnqueueNextTokenToBeSetup(PreparationToken preparationToken, int scenesToWaitCount) override;
  void RemoveSceneInPreparationByToken(ScenePreparer* scenePreparer,
                                       PreparationToken preparationToken) override;
  bool HasStarted(PreparationToken group) const override;

 private:
  using Preparers = std::vector<IScenePreparer*>;
  struct ScenePreparationDetails {
    int ScenesCount;  // how many must be ready
    PreparationToken AssociatedToken;
  };
  struct TokenToSceneToPrepare {
    PreparationToken Token;
    std::shared_ptr<Preparers> ScenesToPrepare;
  };

  void LaunchScenePreparationForNextToken();
  void BeginPreparations();
  void LaunchWhenAllAreReady();
  void LaunchAllScenes();
  int PositionOf(IScenePreparer* preparer) const;
  std::shared_ptr<Preparers> FiledUnder(PreparationToken token);

  std::shared_ptr<Preparers> _scenesInPreparations = std::make_shared<Preparers>();  // of the current token
  std::vector<bool> _sceneReadyStates;                                               // at the same positions
  PreparationToken _currentToken;
  bool _isSetUpInProgress = false;
  bool _isScenesReadyEventAlreadySent = false;
  int _scenesCountToBeReady = 0;
  std::deque<ScenePreparationDetails> _nextTokens;              // loaded groups that wait for their turn
  std::vector<TokenToSceneToPrepare> _scenesToPreparePerToken;  // registered before their group's turn
  std::vector<PreparationToken> _startedTokens;
  engine::Event<> _onScenesReadyToStart;
};

}  // namespace zolvek::system::scene
