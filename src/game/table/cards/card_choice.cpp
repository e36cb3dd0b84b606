#include "game/table/cards/card_choice.hpp"

#include "contracts/match/fight_card_parameter.hpp"
#include "contracts/shop/services/i_item_service.hpp"
#include "engine/ui/canvas_group.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "skin/palette.hpp"
#include "skin/type.hpp"
#include "system/registry/message_hub.hpp"

namespace zolvek::ui::fight::cardchoice {

using engine::Place;
using engine::SceneObject;
using enum FightGamePhaseCardChoice::CardChoiceState;

void FightGamePhaseCardChoice::OnOpen() {
  _tmpIdShownOnPopup.clear();
  _fightGame->_drawer->SetUp(_fightGame->IsLastRound());
  _fightGame->_drawer->_restingDice->Show(true);
  for (Side side : {Side::Player, Side::Enemy}) SetupCardEmplacement(side);
  if (_fightGame->IsLastRound()) {
    SetState(AUTO_DICE_TRANSITION);
    return SelectWhatIsLeft();
  }
  SetState(_fightGame->IsPlayerAttacking() ? ATTACK : DEFENSE_WAITING_FOR_ENEMY);
  if (_cardChoiceState != ATTACK) _fightGame->_fighterRounds->SetPlayerTime(_fightGame->Info().MaxTimer);
  EnemyChooseCard(_fightController->ChosenCardId(Side::Enemy));  // if the tutorial has kept the panel closed
}

void FightGamePhaseCardChoice::OnClose() {
  SetState(TRANSITION_TO_DICE);
  _fightGame->_fighterRounds->ResetTimer();
}

void FightGamePhaseCardChoice::SetState(CardChoiceState state) {
  _cardChoiceState = state;
  ShowPrompt();
}

void FightGamePhaseCardChoice::SetHurry(bool hurries) {
  if (std::exchange(_hurries, hurries) != hurries) ShowPrompt();
}

static void ShowBanner(Fader& banner, bool isShown) {
  if (banner.IsShown() == isShown) return;
  banner.Show(isShown);
  SpringUp(&banner, isShown ? 0.6f : 1);
}

void FightGamePhaseCardChoice::ShowPrompt() {
  ShowBanner(*_attacker, _cardChoiceState == ATTACK && !_hurries);
  ShowBanner(*_defender, _cardChoiceState == DEFENSE && !_hurries);
  ShowBanner(*_warning, CanChoose() && _hurries);
  system::Get<system::MessageHub>()->Publish(popup::BigCard::InFight::HurryMessage{_warning->IsShown()});
  bool isAnswered = _fightGame->FightGamePhaseCardSelected()->SelectedOpponentCard();
  bool waits = _cardChoiceState == DEFENSE_WAITING_FOR_ENEMY ||
               (_cardChoiceState == ATTACK_VALIDATED_AND_WAIT_FOR_ENEMY && !isAnswered);
  if (waits)
    _waitingForEnemy->Build();
  else
    _waitingForEnemy->End();
}

// ---- dealing

// The opponent's lie in one row. The player's are larger, in two rows when there are more than three.
static Place PlaceOfCard(Side side, size_t index, size_t count, engine::Vector2 room) {
  constexpr float kMargin = 32, kRowGap = 40;
  bool isOwn = side == Side::Player;
  float gap = isOwn ? 40 : 16;
  size_t columns = isOwn && count > 3 ? (count + 1) / 2 : count, rows = (count + columns - 1) / columns;
  size_t row = index / columns, inRow = std::min(columns, count - row * columns);
  float width = std::clamp((room.x - 2 * kMargin + gap) / float(columns) - gap, 40.f, isOwn ? 300.f : 250.f);
  float height = 1.4f * width, step = width + gap;
  return {(room.x - float(inRow) * step + gap) / 2 + float(index % columns) * step,
          (room.y - float(rows) * (height + kRowGap) + kRowGap) / 2 + float(row) * (height + kRowGap), width,
          height};
}

static engine::Routine ShowAfterFrames(engine::CanvasGroup* slot, size_t frames) {
  slot->SetAlpha(0);
  while (frames-- > 0) co_await engine::NextFrame();
  slot->SetAlpha(1);
}

// The frame that opens the table has enough to do: its cards come into sight one by one after it.
static void RevealInTurn(SceneObject* slot, size_t index) {
  auto* group = slot->Add<engine::CanvasGroup>();
  group->StartRoutine(ShowAfterFrames(group, index + 1));
}

void FightGamePhaseCardChoice::SetupCardEmplacement(Side side) {
  constexpr float kFlight = 0.42f, kApart = 0.06f;
  SceneObject* container = side == Side::Player ? LeftContainer() : RightContainer();
  for (SceneObject* slot : container->Children()) engine::Destroy(slot);
  auto& cards = CardLister()->CardsOf(side);
  for (size_t i = 0; i < cards.size(); ++i) {
    SceneObject* slot = engine::Group(container, PlaceOfCard(side, i, cards.size(), container->Size()),
                                      "card " + std::to_string(i));
    cards[i]->ToggleDescriptionRaycast(false);
    cards[i]->MoveToParent(_fightGame->TinyCardDisplayer()->Slot(side, i));
    cards[i]->Owner()->SetActive(true);
    FlyTo(cards[i].get(), slot, kFlight, kApart * float(i));
    if (_fightGame->Info().CurrentRound == 1) RevealInTurn(slot, i);
  }
}

// ---- choosing

bool FightGamePhaseCardChoice::CanChoose() const {
  return IsOpen() && (_cardChoiceState == ATTACK || _cardChoiceState == DEFENSE);
}

void FightGamePhaseCardChoice::ClickOnCard(const std::string& id) {
  bool isOwn = CardLister()->GetCardById(id, Side::Player);
  _tmpIdShownOnPopup = isOwn ? id : "";
  if (isOwn && CanChoose())
    _fightController->OpenBigCardWithSendToFightButton(id, Sending(id));
  else
    _fightController->OpenBigCardWithoutSendToFightButton(id);
}

engine::Callback<> FightGamePhaseCardChoice::Sending(const std::string& id) {
  return {this, [this, id] { SendToFight(id); }};
}

void FightGamePhaseCardChoice::SendToFight(const std::string& id) {
  if (!CanChoose()) return;
  TakeOwnCard(id);
  _fightController->PlayerHasSelectedACard(id);
}

void FightGamePhaseCardChoice::TakeOwnCard(const std::string& id) {
  auto* card = CardLister()->GetCardById(id, Side::Player);
  if (!card || !CanChoose()) return;
  SetState(_cardChoiceState == ATTACK ? ATTACK_VALIDATED_AND_WAIT_FOR_ENEMY : DEFENSE_WAITING_END_ANIMATION);
  Select(Side::Player, card);
}

void FightGamePhaseCardChoice::EnemyChooseCard(const std::string& id) {
  auto* card = CardLister()->GetCardById(id, Side::Enemy);
  if (!card || !IsOpen() || _fightGame->FightGamePhaseCardSelected()->SelectedOpponentCard()) return;
  Select(Side::Enemy, card);
  if (_cardChoiceState != DEFENSE_WAITING_FOR_ENEMY) return ShowPrompt();
  SetState(DEFENSE);
  if (!_tmpIdShownOnPopup.empty()) _fightController->AddGoToFightButton(Sending(_tmpIdShownOnPopup));
}

// The attacker's armour rests, and so does the defender's weapon.
void FightGamePhaseCardChoice::Select(Side side, card::FightCardVisual* card) {
  bool attacks = (side == Side::Player) == _fightGame->IsPlayerAttacking();
  if (auto items = system::Find<AshvarKradel::item::IItemService>())
    card->RemoveItemOnSlot((attacks ? items->GetDefensiveItemSlot() : items->GetOffensiveItemSlot()).Slot);
  _fightGame->FightGamePhaseCardSelected()->SelectCard(side, card);
}

void FightGamePhaseCardChoice::SelectWhatIsLeft() {
  for (Side side : {Side::Player, Side::Enemy}) {
    auto& cards = CardLister()->CardsOf(side);
    if (cards.empty() || _fightGame->FightGamePhaseCardSelected()->SelectedCard(side)) continue;
    auto* chosen = CardLister()->GetCardById(_fightController->ChosenCardId(side), side);
    Select(side, chosen ? chosen : cards.front().get());
  }
}

void FightGamePhaseCardChoice::CatchUp() {
  SetState(TRANSITION_TO_DICE);
  SelectWhatIsLeft();
}

void FightGamePhaseCardChoice::EndSelectCardPhase() {
  if (_cardChoiceState == TRANSITION_TO_DICE) return;
  SetState(TRANSITION_TO_DICE);
  _fightGame->FightGamePhaseCardSelected()->MoveSelectedCardsOnDiceChoicePhase(
      {this, [this] { _fightGame->SetState(FightState::DICE_CHOICE); }});
}

void FightGamePhaseCardChoice::TimeOutAttackChooseCard() {
  engine::LogInfo("Chrono out in attack !");
  _fightGame->ConnectionTimeOut();
}

void FightGamePhaseCardChoice::TimeOutDefenseChooseCard() {
  engine::LogInfo("Chrono out !");
  _fightGame->FightGiveUp("_LEAVE_LOST");
}

void FightGamePhaseCardChoice::TimeOutWaitingForEnemyConnection() {
  _waitingForEnemy->End();
  _fightGame->ConnectionTimeOut();
}

// In an object of its own, which the tutorial may hide.
static Fader* MakeChoiceBanner(engine::Parent panel, const skin::Words& role) {
  Fader* banner = MakeFader(engine::Group(panel), kPromptPlace);
  skin::Label(banner, {0, 4, 0, 60}, {engine::Font::Black, 50, palette::kBrass}, role, engine::Align::Center);
  skin::Label(banner, {0, 64, 0, 40}, type::Second, {"_FIGHT_CHOOSE_CARD", "Choisis ta carte"},
              engine::Align::Center);
  return banner;
}

FightGamePhaseCardChoice* MakeCardChoice(engine::Parent screen) {
  auto* panel = engine::Make<FightGamePhaseCardChoice>(screen, {}, "card choice");
  panel->_attacker = MakeChoiceBanner(panel, {"_FIGHT_ATTACK", "À l’attaque"});
  panel->_defender = MakeChoiceBanner(panel, {"_FIGHT_DEFENSE", "En défense"});
  panel->_warning = MakeFader(panel, kPromptPlace);
  engine::Text* warning =
      skin::Paragraph(panel->_warning.get(), {}, {engine::Font::Black, 36, palette::kErrorText, 44},
                      {"_FIGHT_HURRY", "Choisis vite, sinon tu perds le combat !"});
  warning->SetAlign(engine::Align::Center);
  warning->SetSmallest(0.75f);
  panel->_waitingForEnemy = MakeWaitingForEnemy(panel, kPromptPlace);
  panel->_rightContainer = engine::Group(panel, {0, 176, 1080, 432, engine::Middle}, "enemy cards");
  panel->_leftContainer = engine::Group(panel, {0, 806, 1080, 912, engine::Middle}, "own cards");
  return panel;
}

}  // namespace zolvek::ui::fight::cardchoice
