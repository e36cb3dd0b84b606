#pragma once
#include "contracts/clans/clan_ui_scene_parameter.hpp"
#include "engine/ui/image.hpp"
#include "skin/tiles/panorama.hpp"
#include "skin/tiles/person_row.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui::clan {

class ClanMemberDisplayer : public carousel::ACarouselElementDisplayer<ClanMemberProxy> {
 public:
  // set in the scene
  skin::RankingRow _row;
  engine::Ref<AsyncSprite> _avatar;
  engine::Event<const ClanMemberProxy&> _onMemberSelected;

  void Replenish(const ClanMemberProxy& member) override;
  void SelectMember() { _onMemberSelected(_member); }

 private:
  ClanMemberProxy _member;
};

class ClanMembersCarousel : public carousel::VerticalScrollCarousel<ClanMemberDisplayer, ClanMemberProxy> {
 public:
  void Selected(int index) const;  // only for the log
};

// What there is to know about a clan, and its members, the best first.
class ClanPresentationUI : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::Text> _name, _location, _description, _membersCount, _score, _eloRequired;
  engine::Ref<TextParser> _type;
  engine::Ref<skin::Panorama> _panorama;
  engine::Ref<engine::Image> _flag;
  engine::Ref<ClanMembersCarousel> _members;

  void Build(const ClanDescription& description);  // the same clan stays where it was scrolled to
};

}  // namespace zolvek::ui::clan
