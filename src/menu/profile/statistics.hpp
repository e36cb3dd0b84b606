#pragma once
#include <array>

#include "contracts/menu/profile_infos.hpp"
#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::ui::card {
class CardPicture;
}

// What a player has done and has gathered, in figures.
namespace zolvek::ui::profileMenu {

// Three figures side by side, each over its title.
struct ThreeFigures {
  std::vector<engine::Ref<engine::Text>> titles, values;

  void Show(const std::array<std::string, 3>& texts) const;
};

class GameStatisticProfile : public engine::Component {
 public:
  ThreeFigures _figures;  // set in the scene

  void SetGameStatisticInfos(const GameStatisticProfileInfos& infos);
};

struct CollectionStatisticProfileInfos {
  int32_t CardsOwned = 0, CardsTotal = 0, ExOwned = 0, ExTotal = 0, Lvl3Percentage = 0, Lvl3Count = 0;
};

class CollectionStatisticProfile : public engine::Component {
 public:
  ThreeFigures _figures;  // set in the scene
  CollectionStatisticProfileInfos CollectionInfo;

  void SetCollectionStatisticInfos(const std::vector<std::string>& cardIds);
};

class TrophyProfile : public engine::Component {
 public:
  // One of the player's records, with the card that holds it.
  struct Record {
    engine::Ref<card::CardPicture> icon;
    engine::Ref<TextParser> text;
    std::string cardId;
  };

  // set in the scene
  engine::Ref<engine::Text> _trophyNumber;
  engine::Ref<engine::SceneObject> _trophyContainer, _noTrophy;
  engine::Ref<engine::Image> _trophyTrail;
  Record _kills, _damageRecord, _damageTotal;
  engine::Event<const std::string& /*cardId*/> OnRecordTapped;

  void SetTrophyProfileInfos(const TrophyProfileInfos& infos);
};

GameStatisticProfile* AddGameStatistics(skin::PanelColumn& column);
CollectionStatisticProfile* AddCollectionStatistics(skin::PanelColumn& column);
TrophyProfile* AddTrophies(skin::PanelColumn& column);

}  // namespace zolvek::ui::profileMenu
