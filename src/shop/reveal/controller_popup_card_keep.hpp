/*
 * Holds the state of a reveal that can show several rewards in a row. Messages and door events
 * drive the private steps, the footer's buttons drive Choose, and the steps share _shown, two
 * flags and three routine handles. BuildRevealScene sets the references, which must be in place
 * before the other methods run.
 */
#pragma once
#include "engine/names.hpp"
#include "shop/boosters/shown_reward.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::popupCardKeep {

enum class Choice;
class NewCardAnimation;
class PopupCardKeep;

// The reveal. Its doors close over the screen, and open on each reward that is announced; when none is left,
// what they have hidden comes back.
class ControllerPopupCardKeep : public controller::UIController<ControllerPopupCardKeep> {
 public:
  // set in the scene
  engine::Ref<PopupCardKeep> _popupCardKeep;
  engine::Ref<NewCardAnimation> _newCardAnimation;
  engine::Ref<engine::SceneObject> _sky, _spinner;
  controller::SceneController _openApplySealPopup, _collectLootAndClose;
  // BuildRevealScene replaces this value.
  float _doorsAnimationTimeInSeconds = 5;

  void BuildController() override;
  void BuildUi() override;
  void Open() override;
  void Close() override;

  void Choose(Choice choice);
  void AcceptReward();
  void ConvertCardToXp();
  void RetryBoosterOpening();
  void ContinueOpening();
  void OpenApplySealPopup();
  void CollectLootAndClose();

 private:
  using Operation = std::shared_ptr<AshvarKradel::operation::IOperation>;

  void AddLinks() override;
  void OpenDoorsAndShowReward(const BoosterToOpenRetrievalMessage&);
  void ShowPortals();
  void HideScenesBehind();
  void BuildAndShowReward();
  void OpenPopupErrorAsReward(const ServerKey& message, Choice onOk);

  void Follow(engine::Routine choice);
  engine::Routine LetPrizeGo();
  engine::Routine FollowFusion();
  engine::Routine FollowConversion(Operation conversion, std::string cardId);
  engine::Routine FollowReroll(Operation reroll);
  engine::Routine ShowSpinnerWhenLate();
  void StopWaiting();

  void CloseAndDisplayInitialScene();
  engine::Routine EndAfterChoice();

  std::shared_ptr<AshvarKradel::Shop::ShownReward> _shown;  // null while the doors move
  std::string _shownCardId, _raisedCardId;
  // _isOpen lasts from the first doors until Close, across all rewards between. _isShowingPortals
  // is set anew for each reward and falls when its doors have opened.
  bool _isOpen = false, _isShowingPortals = false;
  // _choosing plays what follows a choice, and _ending awaits it. New doors stop _waiting and
  // _ending at once, but _choosing only when they have opened.
  engine::RoutineHandle _choosing, _waiting, _ending;
};

void BuildRevealScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popupCardKeep
