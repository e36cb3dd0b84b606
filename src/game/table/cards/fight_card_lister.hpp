#pragma once
#include "game/table/motions.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/cards/views/tiny_card_visual.hpp"

namespace zolvek::ui::fight {

enum class Side { Player, Enemy };

// The cards of this round, each as a whole card and as a small one, in the order of their benches.
class FightCardLister : public engine::Component {
 public:
  using Cards = std::vector<engine::Ref<card::FightCardVisual>>;
  using TinyCards = std::vector<engine::Ref<card::TinyCardVisual>>;

  Cards PlayerCardsInstance, EnemyCardsInstance;
  TinyCards TinyPlayerCardsInstance, TinyEnemyCardsInstance;
  engine::Event<const std::string& /*id*/> OnCardClicked, OnTinyCardClicked;

  // In place of the last round's. They are hidden until somebody lays them out.
  void GenerateCards(const std::vector<std::string>& playerIds, const std::vector<std::string>& enemyIds);
  // Makes so many empty views ahead, which leaves less to do in the frame that deals.
  void KeepBlanks(size_t count);

  const Cards& CardsOf(Side side) const {
    return side == Side::Player ? PlayerCardsInstance : EnemyCardsInstance;
  }
  const TinyCards& TinyCardsOf(Side side) const {
    return side == Side::Player ? TinyPlayerCardsInstance : TinyEnemyCardsInstance;
  }
  // Null when there is none.
  card::FightCardVisual* GetCardById(const std::string& id, Side side) const;
  card::FightCardVisual* GetCardById(const std::string& id) const;
  card::TinyCardVisual* GetTinyCardById(const std::string& id) const;

 private:
  void Generate(const std::vector<std::string>& ids, Cards& cards, TinyCards& tinyCards);
  void Retire(engine::Component* view);
  engine::Routine PrepareNextRound();

  struct Blank {
    engine::Ref<card::FightCardVisual> whole;
    engine::Ref<card::TinyCardVisual> tiny;
  };
  std::vector<Blank> _blanks;
  std::vector<engine::Ref<engine::SceneObject>> _retired;  // hidden, and destroyed one by one
};

// The two benches, where the cards wait that don't fight.
class FightGameTinyCardDisplayer : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> _playerCardsReference,
      _enemyCardsReference;  // set in the scene

  engine::SceneObject* Slot(Side side, size_t index) const;  // the last one takes all that are too many
};
FightGameTinyCardDisplayer* MakeBenches(engine::Parent screen, Drawer& drawer);

}  // namespace zolvek::ui::fight
