/*
 * Ties each kind of fight record to what the table does for it: a record type is registered with a
 * function for its start and, where needed, one for its stop. Blows, skills and changes to a card
 * go to the time line, while the beginning, the round's result and the match's result go to the
 * table itself. The functions keep the table by reference and the time line and card lister by
 * plain pointer, fetched once at registration, so these must be set beforehand and outlive the
 * handlers.
 */
#include "game/table/clash/animation_handlers.hpp"

#include <algorithm>
#include <cmath>

#include "game/client/animation_handler.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/clash/animate_fight.hpp"
#include "game/table/clash/fight_animation_time_line.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/items/item_list.hpp"

namespace AshvarKradel::Game {

using namespace zolvek::ui::fight;

namespace {

// Turns two plain functions into a handler, so that a kind of record needs no class of its own.
template <class T>
class ShowingHandler final : public GameAnimationHandler<T> {
 public:
  using Show = std::function<void(const T&)>;
  ShowingHandler(Show start, Show stop) : _start(std::move(start)), _stop(std::move(stop)) {}

 private:
  void HandleAnimationStart(const T& record) override { _start(record); }
  void HandleAnimationStop(const T& record) override {
    // Most kinds are registered without a stop function, and calling an empty std::function would
    // throw.
    if (_stop) _stop(record);
  }

  Show _start, _stop;
};

// It is passed by value, since a copy still refers to the same registry.
struct Handlers {
  AnimationHandlerRegistry& registry;

  // T can't be deduced from a lambda, so each call has to name it; that type is then what the
  // lambda's auto& stands for.
  template <class T>
  void On(typename ShowingHandler<T>::Show start, typename ShowingHandler<T>::Show stop = {}) {
    registry.RegisterAnimationHandler<T>(
        std::make_unique<ShowingHandler<T>>(std::move(start), std::move(stop)));
  }
};

}  // namespace

// An item grows for a quarter of its time, then lights up; going out is the same backwards.
static void LightItem(FightCardLister& cards, const CardItemAnimation& record, bool on, float seconds) {
  constexpr float FINAL_SIZE = 3, kGrowing = 0.25f;
  auto* holder = cards.GetCardById(std::to_string(record.HolderCardId));
  auto* item = holder ? holder->ItemList()->GetItemDisplayerById(record.PlayerItemId) : nullptr;
  // An unknown card, or an item that the card doesn't hold, leaves nothing to light.
  if (!item) return;
  item->IconActivation()->SetEnabled(true);
  // A tween still running on this item would go on setting the same scale and opacity, so it has
  // to stop first.
  item->StopRoutines();
  item->StartRoutine(zolvek::ui::Tween(seconds, [item, on](float time) {
    // Going on, a time of 0.125 is half of the growing, so the scale is 2 and the light still 0;
    // at 0.625 the scale stays at 3 and the light is 0.5.
    float part = on ? time : 1 - time, scale = std::lerp(1.f, FINAL_SIZE, std::min(part / kGrowing, 1.f));
    item->Owner()->SetLocalScale({scale, scale, 1});
    // Half of the growth would stick out over the edge. With a size of 60 at scale 3 that is 60 of
    // the 120 gained; the child lies inside the scaled owner, so it moves by 60 / 3 = 20.
    float inward = item->Owner()->Size().x * (scale - 1) / (2 * scale);  // it stands at the card's right edge
    item->Owner()->Children().front()->SetAnchoredPosition({-inward, 0});
    item->IconActivation()->SetOpacity(std::max(0.f, (part - kGrowing) / (1 - kGrowing)));
  }));
}

template <class T>
static void OnItem(Handlers show, FightCardLister* cards, bool on) {
  // The duration is brought to seconds, 1500 becoming 1.5. The stop runs the same change with no
  // length, which replaces a tween that is not yet through.
  show.On<T>([=](auto& r) { LightItem(*cards, r, on, float(r.Duration) / 1000); },
             [=](auto& r) { LightItem(*cards, r, on, 0); });
}

static void AddBlowHandlers(Handlers show, FightAnimationTimeLine* line) {
  show.On<FistAttackAnimation>([=](auto& r) { line->SetFistAttack(r.CardId, r.Damages, r.Extras); });
  show.On<SwordAttackAnimation>([=](auto& r) { line->SetSwordAttack(r.CardId, r.Damage, r.Extras); });
  show.On<CardBlockDamageAnimation>([=](auto& r) { line->SetBlockedAttack(r.CardId, r.Amount); });
  show.On<CardHealAnimation>([=](auto& r) { line->SetHealOnPlayer(r.CardId, r.Heals); });

  // It takes the base record, so one function fits all three kinds below.
  auto onCard = [=](const CardAnimation& r) { line->SetSwordShieldAttack(r.CardId); };
  show.On<CardDodgeAnimation>(onCard);
  show.On<CardRemoveAnimation>(onCard);
  show.On<UserFinishHimAnimation>(onCard);
  auto onPlayer = [=](auto& r) { line->SetSwordShieldAttackOnPlayer(r.PlayerId); };
  show.On<ScoreAnimation>(onPlayer);
  show.On<DiceAddAnimation>(onPlayer);
  show.On<DiceRemoveAnimation>(onPlayer);
}

static void AddSkillHandlers(Handlers show, FightAnimationTimeLine* line) {
  show.On<CardSuccessEffectAnimation>([=](auto& r) {
    line->SetSuccess(r.CardId, r.IndexSkill);
    line->SetDicesOfSkill(r.CardId, r.IndexSkill);
  });
  show.On<CardMissEffectAnimation>([=](auto& r) { line->SetMiss(r.CardId, r.Index); });
  show.On<DiceSwitchAnimation>([=](auto& r) { line->SwitchDice(r.PlayerId, r.DiceIndex, r.Value); });
  // From -1 the count down doesn't meet 0, so the whole row is gone through and each black die
  // flashes.
  show.On<UserActivateClawsAnimation>(
      [=](auto& r) { line->SetDicesOfAGivenType(r.FighterId, DiceInfo::DiceType::BLACK, -1); });
}

static void AddChangeHandlers(Handlers show, FightAnimationTimeLine* line) {
  show.On<CardStrengthBonusAnimation>([=](auto& r) { line->AddStrenghtToCard(r.CardId, r.Strength); });
  show.On<CardStrengthChangeAnimation>([=](auto& r) { line->SetStrenghtToCard(r.CardId, r.Changes); });
  show.On<CardBuffEffectAnimation>([=](auto& r) { line->AddBuff(r.CardId, r.Value, r.EffectId); });
  show.On<CardInBenchAnimation>([=](auto& r) { line->SetCardInBench(r.CardId); });
  show.On<AlterationSetAnimation>([=](auto& r) { line->SetAlteration(r.CardId, r.Value, r.EffectId); });
  show.On<AlterationAddAnimation>([=](auto& r) {
    auto* effects = zolvek::ui::buffRetriever::BuffInfoRetriever::Instance();
    // An effect that the retriever doesn't know adds nothing to the card.
    if (auto alteration = effects->GetAlteration(r.EffectId, r.Value))
      line->AddAlteration(r.CardId, *alteration);
  });
  OnItem<CardItemAnimationBegin>(show, line->_fightCardLister.get(), true);
  OnItem<CardItemAnimationEnd>(show, line->_fightCardLister.get(), false);
}

void RegisterAnimationHandlers(AnimationHandlerRegistry& registry, FightGameUIController& table) {
  Handlers show{registry};
  AddBlowHandlers(show, table.TimeLine());
  AddSkillHandlers(show, table.TimeLine());
  AddChangeHandlers(show, table.TimeLine());
  // However short this record is, the next one finds the fight open.
  show.On<FightBeginAnimation>(
      [&table](auto& r) { table.SetEnemyDiceAndGoToFightAnimationPhase(r.OpponentPlayerDices); },
      [&table](auto&) { table.FightGame()->FightGamePhaseCardSelected()->EndTransitionToFightAnimation(); });
  show.On<RoundResultAnimation>([&table](auto& r) {
    // The verdict is set before the scores are looked at, so a record without scores still brings
    // it.
    table.AnimationFight()->SetVictoryState(zolvek::ui::datas::WinState(r.Result));
    // With 0 and 0 the points shown stay as they are; 1 and 0 sets both, the 0 included.
    if (!r.LocalPlayerScore && !r.OpponentPlayerScore) return;  // a server may leave them out
    table.FightGameRounds()->Player()->SetPoints(r.LocalPlayerScore);
    table.FightGameRounds()->Enemy()->SetPoints(r.OpponentPlayerScore);
  });
  show.On<MatchResultAnimation>([&table](auto& r) { table.FinalEnding(r); });
}

}  // namespace AshvarKradel::Game
