/*
 * Lays out one skill as a line with its dice, its short text and its value, and optionally a
 * longer text below that makes the line taller. Build fills it from a copy of the skill, or leaves
 * it blank on an empty background when the skill isn't shown. ShowAsComingAt then can put a notice
 * of the level in that blank line. SkillAnimate adds the result of a fight and, through OnStamped,
 * has the short text narrowed while a stamp is on.
 */
#include "ui/cards/parts/skill_content.hpp"

#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::ui::card {

static constexpr float kDiceRoom = 190, kValueRoom = 70, kStampRoom = 132;
static constexpr float kMostDescription = 114;  // three lines; a longer one gets smaller

static void ShowSkillText(TextParser& parser, const std::string& text, TextVariables variables = {}) {
  if (text.empty())
    parser.SetKeyToEmpty();
  else
    parser.ChangeDynamicTextWithoutKey(text, std::move(variables));
}

// True if the text has a placeholder or names the value itself; the number at the right end is
// then left out, so it isn't told twice.
static bool TellsItsValue(const std::string& name) {
  return name.find('{') != name.npos || name.find("VALUE") != name.npos;
}

void SkillContent::Build(const SkillContentInfo& skill, bool showBigDescription) {
  _skill = skill;
  std::string value = std::to_string(_skill.Value);
  ShowSkillText(*_dicesTextParser, _skill.IsShown ? _skill.Dices : "");
  ShowSkillText(*_description, _skill.IsShown ? _skill.LittleDescription : "", {value});
  bool hasName = _skill.IsShown && !_skill.LittleDescription.empty();
  _value->SetText(hasName && !TellsItsValue(_skill.LittleDescription) ? value : "");
  _emptyBackGround->SetEnabled(!_skill.IsShown);
  if (_bigDescriptionText) BuildBigDescription(showBigDescription && _skill.IsShown);
  if (_comingAt) _comingAt->Owner()->SetActive(false);
  // Takes off the former skill's stamp, which also gives the short text its full width back
  // through MakeRoomForStamp.
  _skillAnimate->Close();
}

// Call it after Build with a skill that isn't shown, since Build hides this label and turns the
// empty background on again. The label is made on first use and kept.
void SkillContent::ShowAsComingAt(int32_t level) {
  if (!_comingAt) {
    engine::Construction construction;
    _comingAt =
        DynamicText(skin::Label(this, {0, 0, 0, _lineHeight}, {engine::Font::Bold, 30, palette::kPaperEdge},
                                {}, engine::Align::Center));
  }
  _emptyBackGround->SetEnabled(false);
  _comingAt->Owner()->SetActive(true);
  _comingAt->ChangeDynamicKeyAndLoad("_SKILL_COMES_AT", "Compétence du niveau {0}", {std::to_string(level)});
}

// With a stamp, the text ends 202 short of the right end, 70 for the value and 132 for the stamp,
// which begins at 184.
void SkillContent::MakeRoomForStamp(bool isStamped) {
  SetPlace(_description->Owner(),
           {kDiceRoom + 10, 0, -kValueRoom - (isStamped ? kStampRoom : 0), _lineHeight});
}

void SkillContent::BuildBigDescription(bool show) {
  ShowSkillText(*_bigDescriptionText, show ? _skill.BigDescription : "", {std::to_string(_skill.Value)});
  engine::Text* text = _bigDescriptionText->GetTextComponent();
  // A text that needs 76 adds 82 to the line, one that needs 200 adds 120, and an empty one adds
  // nothing, so the line shrinks back to its first row.
  float height = text->GetText().empty() ? 0 : std::min(text->PreferredHeight(), kMostDescription) + 6;
  Owner()->SetSize({Owner()->Size().x, _lineHeight + height});
}

SkillContent* MakeSkillLine(Parent parent, const SkillLineLook& look) {
  float height = look.height;
  auto* line = engine::Make<SkillContent>(parent, {0, 0, look.width, height}, "skill");
  line->_lineHeight = height;
  if (look.hasRule) Layer(line, {0, 0, 0, 2})->SetColor(palette::kPaperLine.WithAlpha(0.6f));
  // The parts of the first row take the fixed height, not the line's own, or they would stretch
  // when the longer text makes the line grow.
  line->_emptyBackGround = Layer(line, {0, 0, 0, height}, sprites::EmptySkill());

  engine::Text* dice = skin::Label(line, {-3, 0, kDiceRoom, height}, {.size = 56});
  dice->SetSmallest(0.3f);
  line->_dicesTextParser = DynamicText(dice);
  line->_description = DynamicText(skin::Label(line, {kDiceRoom + 10, 0, -kValueRoom, height}, type::Skill));
  line->_description->GetTextComponent()->SetSmallest(0.62f);
  line->_value = skin::Label(line, {look.width - kValueRoom, 0, kValueRoom, height}, type::SkillValue, {},
                             engine::Align::Right);
  if (look.hasBigDescription) {
    // Tied to the bottom of the line, so it gets its room when BuildBigDescription sets the line's
    // height.
    engine::Text* text =
        skin::Paragraph(line, {0, height - 8, 0, -10}, {engine::Font::Medium, 30, palette::kSoftInk, 38});
    text->SetAlign(engine::Align::Left, engine::VerticalAlign::Top);
    text->SetSmallest(0.7f);
    line->_bigDescriptionText = DynamicText(text);
  }
  line->_skillAnimate = AddSkillAnimate(line, height);
  line->_skillAnimate->OnStamped.Add(line, &SkillContent::MakeRoomForStamp);
  return line;
}

}  // namespace zolvek::ui::card
