#pragma once
#include "system/names.hpp"
#include "ui/cards/catalogue/card_info.hpp"
#include "ui/cards/parts/skill_animate.hpp"

namespace zolvek::ui::card {

// One skill line: its dice, its name, its value, and in a card's big panel what it does.
class SkillContent : public engine::Component {
 public:
  // set in the template
  engine::Ref<TextParser> _dicesTextParser, _description;
  engine::Ref<engine::Text> _value;
  engine::Ref<engine::Image> _emptyBackGround;
  engine::Ref<card::SkillAnimate> _skillAnimate;
  engine::Ref<TextParser> _bigDescriptionText;  // empty on a card's face
  float _lineHeight = 0;

  void Build(const SkillContentInfo& skill, bool showBigDescription);
  void ShowAsComingAt(int32_t level);  // says why the line is empty, until it is built again
  void MakeRoomForStamp(bool isStamped);
  const SkillContentInfo& Skill() const { return _skill; }
  card::SkillAnimate* SkillAnimate() const { return _skillAnimate.get(); }

 private:
  void BuildBigDescription(bool show);

  SkillContentInfo _skill;
  engine::Ref<TextParser> _comingAt;  // made when it is first needed
};

struct SkillLineLook {
  float width, height;
  bool hasRule;  // above it
  bool hasBigDescription;
};
// For a parent that puts its children one below the other.
SkillContent* MakeSkillLine(engine::Parent parent, const SkillLineLook& look);

}  // namespace zolvek::ui::card
