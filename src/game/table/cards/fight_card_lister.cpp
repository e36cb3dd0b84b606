#include "game/table/cards/fight_card_lister.hpp"

#include "ui/cards/views/card_builders.hpp"

namespace zolvek::ui::fight {

using engine::SceneObject;

void FightCardLister::GenerateCards(const std::vector<std::string>& playerIds,
                                    const std::vector<std::string>& enemyIds) {
  Generate(playerIds, PlayerCardsInstance, TinyPlayerCardsInstance);
  Generate(enemyIds, EnemyCardsInstance, TinyEnemyCardsInstance);
}

void FightCardLister::Generate(const std::vector<std::string>& ids, Cards& cards, TinyCards& tinyCards) {
  for (auto& old : std::exchange(cards, {})) FadeAndDestroy(old.get());
  for (auto& old : std::exchange(tinyCards, {})) engine::Destroy(old->Owner());
  auto* builder = cardRetriever::GenericCardBuilder::Instance();
  for (const std::string& id : ids) {
    card::FightCardVisual* whole = builder->PlayerCardBuilder(id).Build(card::MakeFightCard, this);
    whole->SetupEvent({this, [this, id](const std::string&, bool) { OnCardClicked(id); }});
    whole->Owner()->SetActive(false);
    cards.emplace_back(whole);

    card::TinyCardVisual* tiny = builder->TinyPlayerCardBuilder(id)
                                     .AddActionOnClick({this, [this, id] { OnTinyCardClicked(id); }})
                                     .Build(card::MakeBenchCard, this);
    tiny->Owner()->SetActive(false);
    tinyCards.emplace_back(tiny);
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
  return slots[std::min(index, slots.size() - 1)].get();
}

static std::vector<engine::Ref<SceneObject>> MakeBenchSlots(SceneObject* bench) {
  constexpr int kSlots = 4;
  std::vector<engine::Ref<SceneObject>> slots;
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
