/*
 * Deals each round's cards as pairs of a whole and a small view, and spreads the making and
 * destroying of views over many frames. GenerateCards retires the last round's views, takes hidden
 * blanks from a pool and fills them through the card builder. PrepareNextRound then destroys what
 * was retired and refills the pool for the next deal. The benches built at the end give the
 * waiting cards their slots.
 */
#include "game/table/cards/fight_card_lister.hpp"

#include "ui/cards/views/card_builders.hpp"

namespace zolvek::ui::fight {

using engine::SceneObject;

void FightCardLister::GenerateCards(const std::vector<std::string>& playerIds,
                                    const std::vector<std::string>& enemyIds) {
  Generate(playerIds, PlayerCardsInstance, TinyPlayerCardsInstance);
  Generate(enemyIds, EnemyCardsInstance, TinyEnemyCardsInstance);
  // Two of these routines must not work on the same lists. Stopping one midway loses nothing, as
  // its progress lies in _retired and _blanks.
  StopRoutines();
  StartRoutine(PrepareNextRound());
}

void FightCardLister::Generate(const std::vector<std::string>& ids, Cards& cards, TinyCards& tinyCards) {
  for (auto& old : std::exchange(cards, {})) {
    if (old->Owner()->IsActiveInTree())
      FadeAndDestroy(old.get());
    else
      Retire(old.get());
  }
  for (auto& old : std::exchange(tinyCards, {})) Retire(old.get());
  // Makes only what the pool lacks, and ensures that back() below finds a blank for each id.
  KeepBlanks(ids.size());
  auto* builder = cardRetriever::GenericCardBuilder::Instance();
  for (const std::string& id : ids) {
    auto [whole, tiny] = _blanks.back();
    _blanks.pop_back();
    // The side is told by address, so this works only while the member list itself is passed in,
    // not a copy.
    whole->IsSmall = &cards == &EnemyCardsInstance;
    builder->PlayerCardBuilder(id).Fill(*whole.get());
    // The id is captured by value, since a click comes long after the caller's list may be gone.
    whole->SetupEvent({this, [this, id](const std::string&, bool) { OnCardClicked(id); }});
    cards.push_back(whole);

    builder->TinyPlayerCardBuilder(id)
        .AddActionOnClick({this, [this, id] { OnTinyCardClicked(id); }})
        .Fill(*tiny.get());
    tinyCards.push_back(tiny);
  }
}

// ---- between two deals

template <class View>
static View* MakeHidden(card::CardTemplate<View> make, engine::Parent parent) {
  View* view = engine::Instantiate(make, parent, engine::Place{});
  view->Owner()->SetActive(false);
  return view;
}

void FightCardLister::KeepBlanks(size_t count) {
  while (_blanks.size() < count)
    _blanks.push_back({MakeHidden(card::MakeFightCard, this), MakeHidden(card::MakeBenchCard, this)});
}

void FightCardLister::Retire(engine::Component* view) {
  view->Owner()->SetActive(false);
  _retired.emplace_back(view->Owner());
}

// One view in a frame. The next round deals all but the two cards that fight in this one.
engine::Routine FightCardLister::PrepareNextRound() {
  // The entry is popped after its object is destroyed, so a routine stopped during the wait leaves
  // it listed for the next run.
  for (; !_retired.empty(); _retired.pop_back()) {
    co_await engine::NextFrame();
    engine::Destroy(_retired.back().get());
  }
  // With four cards a side, eight are dealt and this stops at six blanks. The 2 is added on the
  // left because subtracting it from an unsigned sum below 2 would wrap.
  while (_blanks.size() + 2 < PlayerCardsInstance.size() + EnemyCardsInstance.size()) {
    co_await engine::NextFrame();
    KeepBlanks(_blanks.size() + 1);
  }
}

template <class View>
static View* ViewWithId(const std::vector<engine::Ref<View>>& views, const std::string& id) {
  for (auto& view : views)
    if (view->PlayerCardId() == id) return view.get();
  return nullptr;
}

card::FightCardVisual* FightCardLister::GetCardById(const std::string& id, Side side) const {
  return ViewWithId(CardsOf(side), id);
}

card::FightCardVisual* FightCardLister::GetCardById(const std::string& id) const {
  // The player's side is searched first and wins if both sides hold the same id.
  auto* own = GetCardById(id, Side::Player);
  return own ? own : GetCardById(id, Side::Enemy);
}

card::TinyCardVisual* FightCardLister::GetTinyCardById(const std::string& id) const {
  auto* own = ViewWithId(TinyPlayerCardsInstance, id);
  return own ? own : ViewWithId(TinyEnemyCardsInstance, id);
}

// ---- the benches

SceneObject* FightGameTinyCardDisplayer::Slot(Side side, size_t index) const {
  auto& slots = side == Side::Player ? _playerCardsReference : _enemyCardsReference;
  // Needs at least one slot, as size() - 1 wraps on an empty list. With four slots, index 5 gives
  // slot 3.
  return slots[std::min(index, slots.size() - 1)].get();
}

static std::vector<engine::Ref<SceneObject>> MakeBenchSlots(SceneObject* bench) {
  constexpr int kSlots = 4;
  std::vector<engine::Ref<SceneObject>> slots;
  // Four cards 93 wide at steps of 105 end at 3 * 105 + 93 = 408, the width of the bench.
  for (int i = 0; i < kSlots; ++i) card::Layer(bench, {105 * float(i), 0, 93, 130}, sprites::EmptyCard());
  for (int i = 0; i < kSlots; ++i) slots.emplace_back(engine::Group(bench, {105 * float(i), 0, 93, 130}));
  return slots;
}

FightGameTinyCardDisplayer* MakeBenches(engine::Parent screen, Drawer& drawer) {
  auto* benches = engine::Make<FightGameTinyCardDisplayer>(screen);
  benches->_enemyCardsReference = MakeBenchSlots(engine::Group(benches, {640, 26, 408, 130}, "enemy bench"));
  benches->_playerCardsReference = MakeBenchSlots(
      engine::Group(drawer.AddShelf(benches), {640, 1290, 408, 130, engine::Bottom}, "own bench"));
  return benches;
}

}  // namespace zolvek::ui::fight
