#pragma once
#include "contracts/clans/clan_ui_scene_parameter.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/shape.hpp"
#include "engine/ui/text.hpp"
#include "skin/tiles/person_row.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui::clan {

// A clan in a list.
class ClanHeaderDisplayer : public carousel::ACarouselElementDisplayer<Clan> {
 public:
  // set in the scene
  engine::Ref<engine::Text> _clanName, _clanMembersNumber, _score;
  skin::RankMark _ranking;
  engine::Ref<engine::Image> _flag;
  engine::Ref<engine::SceneObject> _behindRanking;  // it moves up where there is no place to show
  engine::Event<const Clan&> _selected;

  void Replenish(const Clan& clan) override;
  void ShowClanDetails();

 private:
  Clan _clan;
};

using ClanListCarousel = carousel::VerticalScrollCarousel<ClanHeaderDisplayer, Clan>;

ClanHeaderDisplayer* MakeClanRow(engine::Parent parent, float top, engine::Recipe look);

}  // namespace zolvek::ui::clan
