/*
 * Runs the reveal of rewards: doors shut over the screen, the reward is built once they have
 * opened again, and the player's choice is sent on. A booster message or Open starts the doors
 * through ShowPortals. When they have shut, HideScenesBehind changes what lies behind them; when
 * they have opened, BuildAndShowReward reads the shared scene parameters and makes a new _shown.
 * Choose acts on that reward and follows the answer in the _choosing routine. The event that no
 * booster is left starts EndAfterChoice, which lets _choosing finish before it closes the view and
 * opens the next scene.
 */
#include "shop/reveal/controller_popup_card_keep.hpp"

#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_booster_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "shop/reveal/new_card_animation.hpp"
#include "shop/reveal/popup_card_keep.hpp"
#include "shop/reveal/popup_card_keep_containers.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/blocks/glory.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/cards/xp_slot_message.hpp"

namespace zolvek::ui::popupCardKeep {

using Reveal = ControllerPopupCardKeep;
using system::sounds::PlayClick;

static controller::PopupCardKeepServerSceneData& RevealParameters() {
  return Parameter<controller::PopupCardKeepServerSceneData>();
}

void Reveal::BuildController() {
  UIController::BuildController();
  RevealParameters().ClearSceneToCloseAndOpen();
}

void Reveal::AddLinks() {
  system::Get<system::MessageHub>()->Subscribe<BoosterToOpenRetrievalMessage>(
      this, &Reveal::OpenDoorsAndShowReward);
  system::Get<AshvarKradel::Contents::IBoosterService>()->OnNoMorePlayerBooster().Add(
      this, &Reveal::CloseAndDisplayInitialScene);
  _newCardAnimation->OnPortalClosed.Add(this, &Reveal::HideScenesBehind);
  _popupCardKeep->_popupCardKeepFooter->OnChoice.Add(this, &Reveal::Choose);
}

// ---- the doors

void Reveal::BuildUi() {
  // Building puts the doors back at rest, so it is skipped while they move. BuildAndShowReward is
  // handed over as what runs once they have opened.
  if (!_isShowingPortals)
    _newCardAnimation->Build(_doorsAnimationTimeInSeconds, {this, &Reveal::BuildAndShowReward});
}

// The doors only shut here. They stay shut until a BoosterToOpenRetrievalMessage opens them.
void Reveal::Open() {
  if (_isShowingPortals) return;
  ShowPortals();
  _newCardAnimation->ClosePortal();
}

void Reveal::OpenDoorsAndShowReward(const BoosterToOpenRetrievalMessage&) {
  // Doors that Open has shut, or is still shutting, need only open. Without them the whole
  // movement runs, from shutting to opening.
  if (_isShowingPortals) return _newCardAnimation->OpenPortal();
  BuildUi();
  ShowPortals();
  _newCardAnimation->CloseOpenPortals();
}

// No booster of the menu's interrupts what is opened; at the end the server is asked for it.
void Reveal::ShowPortals() {
  system::Get<AshvarKradel::Contents::IBoosterService>()->DisableBoosterRetrievalFromMainMenuData();
  // A reward that comes while the end is under way calls it off. With _shown null, Choose does
  // nothing, so no button acts while the doors move.
  _ending.Stop();
  StopWaiting();
  _shown = nullptr;
  // At the first doors the screen beneath must stay in view until they have shut, so the sky and
  // the popup are put away. Between two rewards both stay until then.
  if (!std::exchange(_isOpen, true)) {
    _sky->SetActive(false);
    _popupCardKeep->Close();
  }
  _isShowingPortals = true;
  View().Open();
  _newCardAnimation->Open();
}

// Runs at the moment the doors have shut, so the change goes unseen. The sky then lies where the
// closed scene was.
void Reveal::HideScenesBehind() {
  _popupCardKeep->Close();
  _sky->SetActive(true);
  Run({.SceneToClose = RevealParameters().SceneToCloseAfterDoorsClosed});
}

// ---- a reward

void Reveal::BuildAndShowReward() {
  using Situations = InfosPopupCardKeep::Situations;
  _isShowingPortals = false;
  // What still plays for the reward before is cut off here, as its cards are about to be built
  // anew.
  _choosing.Stop();
  const auto& infos = RevealParameters().Infos;
  _shown = std::make_shared<AshvarKradel::Shop::ShownReward>(RevealParameters());
  if (!infos)
    return OpenPopupErrorAsReward({"_CONNEXION_ERROR", "Aucune réponse du serveur"}, Choice::Continue);
  if (infos->Situation == Situations::ERROR)
    return OpenPopupErrorAsReward(infos->ErrorMessage, Choice::Continue);
  try {
    _popupCardKeep->Build(*infos);
  } catch (const std::exception& error) {
    engine::LogError(std::string("[PopupCardKeep][ERROR] Exception when opening a booster : ") +
                     error.what());
    // A card that isn't taken would wait on the server, and come again without end.
    return OpenPopupErrorAsReward({"_ERREUR_BOX_TITRE", "Une erreur est survenue."},
                                  infos->BaseCard.empty() ? Choice::Continue : Choice::Accept);
  }
  // Kept only after the build has succeeded. The routines that follow a choice need these ids at a
  // time when the shared parameters may already hold the next reward.
  _shownCardId = infos->BaseCard;
  _raisedCardId = infos->LevelUpCard;
  _popupCardKeep->Open();
}

// The button beneath leads on too, should another message take this one's place.
void Reveal::OpenPopupErrorAsReward(const ServerKey& message, Choice onOk) {
  _popupCardKeep->BuildEmpty();
  _popupCardKeep->Open();
  // The callback holds the reward it was made for. Once the doors have moved on, _shown is another
  // pointer, and a late OK doesn't choose for the wrong reward.
  popup::Tell(message, {}, {this, [this, onOk, shown = _shown] {
                              if (shown == _shown) Choose(onOk);
                            }});
}

// ---- the player's choice. The next reward may be announced from within each of these calls.

void Reveal::Choose(Choice choice) {
  if (!_shown) return;
  _popupCardKeep->CloseAnimate();
  // Ends the delay of an earlier choice before its handle is overwritten, so that one spinner
  // timer runs at a time.
  StopWaiting();
  _waiting = StartRoutine(ShowSpinnerWhenLate());
  switch (choice) {
    case Choice::Accept:
    case Choice::Sell:
      return AcceptReward();
    case Choice::Reroll:
      return RetryBoosterOpening();
    case Choice::ConvertToXp:
      return ConvertCardToXp();
    case Choice::Continue:
      return ContinueOpening();
  }
}

void Reveal::AcceptReward() {
  PlayClick();
  // The animation starts before Accept, because the end may be announced within that call, and
  // EndAfterChoice must then find it in _choosing. The local copy of _shown keeps the reward alive
  // if ShowPortals clears the member meanwhile.
  Follow(_popupCardKeep->_popupCardKeepContainers->ShowsTwoCards() ? FollowFusion() : LetPrizeGo());
  if (auto shown = _shown) shown->Accept();
}

void Reveal::ConvertCardToXp() {
  PlayClick();
  // The routine takes the card's id as a copy, since _shownCardId may change while the answer is
  // awaited.
  if (auto shown = _shown) Follow(FollowConversion(shown->ConvertToXp(), _shownCardId));
}

void Reveal::RetryBoosterOpening() {
  if (auto shown = _shown) Follow(FollowReroll(shown->Reroll()));
}

void Reveal::ContinueOpening() {
  PlayClick();
  if (auto shown = _shown) shown->Continue();
}

void Reveal::OpenApplySealPopup() {
  Run(_openApplySealPopup);
}

void Reveal::CollectLootAndClose() {
  Run(_collectLootAndClose);
}

void Reveal::Follow(engine::Routine choice) {
  _choosing.Stop();
  _choosing = StartRoutine(std::move(choice));
}

engine::Routine Reveal::LetPrizeGo() {
  _popupCardKeep->_popupCardKeepContainers->StartAnimateShrinkDownAndMoveToTopCard();
  co_await engine::Seconds(0.4);
}

// The new card breaks out only once the player owns it.
engine::Routine Reveal::FollowFusion() {
  auto prize = _popupCardKeep->_popupCardKeepContainers;
  auto isOwned = [id = std::stoi(_raisedCardId)] {
    return system::Get<AshvarKradel::Player::IPlayerCardCollectionService>()->DoesPlayerOwnsCardWithId(id);
  };
  engine::Routine joining = prize->JoinTwoCards();
  co_await joining;
  while (_shown && !isOwned()) co_await engine::NextFrame();
  // The wait above ends when the card is owned, or when the end or new doors clear _shown. At the
  // end an owned card still gets its 1.5 seconds, as EndAfterChoice awaits this routine; behind
  // moving doors it is left out.
  if (_isShowingPortals || !isOwned()) co_return;
  StopWaiting();
  prize->ShowRaisedCard(_raisedCardId);
  co_await engine::Seconds(1.5);
}

// After a success the opening has gone on by itself; this leaves time to see the card's new experience.
engine::Routine Reveal::FollowConversion(Operation conversion, std::string cardId) {
  if (!conversion) co_return;
  co_await conversion;
  system::Get<system::MessageHub>()->Publish(card::XpSlotMessage{cardId});
  if (conversion->Success()) {
    co_await engine::Seconds(0.9);
    co_return;
  }
  // After a failure Continue is the only button offered, so the same conversion can't be asked for
  // twice.
  StopWaiting();
  _popupCardKeep->_popupCardKeepFooter->ShowContinueAlone();
  _popupCardKeep->_popupCardKeepFooter->Open();
}

engine::Routine Reveal::FollowReroll(Operation reroll) {
  co_await reroll;
  // A null operation counts as a failure. The footer then comes back with the buttons it had, and
  // the player can choose again.
  if (reroll && reroll->Success()) co_return;
  StopWaiting();
  _popupCardKeep->_popupCardKeepFooter->Open();
}

engine::Routine Reveal::ShowSpinnerWhenLate() {
  // When the next reward or a failure comes within 0.6 seconds, StopWaiting ends this routine
  // before the spinner is seen.
  co_await engine::Seconds(0.6);
  _spinner->SetActive(true);
}

void Reveal::StopWaiting() {
  _waiting.Stop();
  _spinner->SetActive(false);
}

// ---- the end

// Each start of the menu says so too, when nothing has been hidden.
void Reveal::CloseAndDisplayInitialScene() {
  if (_isOpen && !_ending.Running()) _ending = StartRoutine(EndAfterChoice());
}

engine::Routine Reveal::EndAfterChoice() {
  StopWaiting();
  // Cleared before the wait below: FollowFusion loops while _shown is set, so a card that never
  // arrives would otherwise hold up the end forever. With the doors up, the last choice is out of
  // sight and isn't awaited.
  _shown = nullptr;
  if (!_isShowingPortals) co_await _choosing;
  Close();
  // A match that is found ends the menu; a search without one leads back to what the doors have hidden.
  auto matchmaking = system::Find<AshvarKradel::Game::IMatchmakingService>();
  while (matchmaking && matchmaking->IsSearching()) co_await engine::NextFrame();
  Run({.SceneToOpen = RevealParameters().SceneToOpenAfter});
}

void Reveal::Close() {
  // The flags fall first, because BuildUi does nothing while _isShowingPortals is set. _ending
  // must not be stopped in this method: EndAfterChoice calls it and still has a scene to open.
  _isOpen = _isShowingPortals = false;
  _shown = nullptr;
  StopWaiting();
  BuildUi();  // stops the doors
  _newCardAnimation->Close();
  View().Close();
}

void BuildRevealScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] =
      AddStage<Reveal>(scene, ::zolvek::controller::RevealScene(), nullptr);
  engine::Make<engine::Graphic>(body);  // nothing beneath takes a tap
  controller->_sky = skin::Surface(body, {}, skin::NightSky)->Owner();
  controller->_popupCardKeep = MakePopupCardKeep(body);
  controller->_spinner = engine::Make<skin::Spinner>(body, {488, 1720, 104, 104, engine::Bottom})->Owner();
  controller->_newCardAnimation = MakeNewCardAnimation(body);
  // The doors use three quarters of this total. About 2.67 seconds give 0.4 to shut, 0.93 to wait
  // and 0.67 to open.
  controller->_doorsAnimationTimeInSeconds = 2 / 0.75f;  // closing, waiting and opening take two seconds
}

}  // namespace zolvek::ui::popupCardKeep
