#pragma once
#include "contracts/clans/clan_ui_scene_parameter.hpp"
#include "engine/controls/input_field.hpp"
#include "skin/words.hpp"
#include "social/clans/forms/origin_picker.hpp"
#include "system/names.hpp"

namespace zolvek::ui::clan {

// What a clan's founder chooses, and its administrators may change: all but the name.
class ClanForm : public engine::Component {
 public:
  static constexpr float kHeight = 570;

  // set in the scene
  engine::Ref<engine::InputField> _description;
  engine::Ref<TextParser> _typeValueText;
  engine::Ref<engine::Text> _scoreValueText;
  engine::Ref<OriginPicker> _origin;
  int32_t _stepScoreRequirementChange = 100;

  void Show(const ClanDescription& clan);  // an unknown country leaves the one that is chosen
  void WriteTo(Clan& clan) const;

  void PreviousTeamType() { StepType(-1); }
  void NextTeamType() { StepType(+1); }
  void PreviousCurrencyRequirment() { StepScore(-1); }
  void NextCurrencyRequirment() { StepScore(+1); }

 private:
  void StepType(int steps);
  void StepScore(int steps);
  void ShowTypeAndScore();

  JoinClanType _type = JoinClanType::OPEN;
  int32_t _minScoreRequirement = 0;
};

ClanForm* MakeClanForm(engine::Parent panel, engine::Place place);

// A few words go with a request to join, and with a challenge.
struct MessagePopup {
  ScreenFrame* frame;
  engine::InputField* input;
  engine::Button* send;
};
MessagePopup MakeMessagePopup(engine::Parent screen, char32_t medal, const skin::Words& title);

}  // namespace zolvek::ui::clan
