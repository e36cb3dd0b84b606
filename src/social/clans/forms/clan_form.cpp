#include "social/clans/forms/clan_form.hpp"

#include <algorithm>

#include "skin/controls/field.hpp"
#include "skin/controls/pickers.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::clan {

static const ServerKey kJoinTypes[] = {{"_TEAM_INFO_OPEN_TO_ALL_BTN", "Open to all"},
                                       {"_TEAM_INFO_INIVTATION_BTN", "Only by invitations"},
                                       {"_TEAM_INFO_CLOSE_BTN", "Closed"}};

void ClanForm::Show(const ClanDescription& clan) {
  _description->SetText(clan.Description);
  _type = clan.Type;
  _minScoreRequirement = clan.MinimumScoreRequirement;
  ShowTypeAndScore();

  using namespace AshvarKradel::Localizations;
  auto countries = system::Get<ILocalizationService>();
  auto& known = countries->LocalizationsByCode();
  if (auto country = known.find(OriginCode(clan.Location)); country != known.end())
    _origin->SelectLocalization(country->second);
  else if (_origin->Origin().Code.empty() && !known.empty())
    _origin->SelectLocalization(countries->GetAllOrderedLocalizations().front());
}

void ClanForm::WriteTo(Clan& clan) const {
  clan.Description = _description->GetText();
  clan.Type = JoinClanTypeExtension::AsStringKey(_type);
  clan.MinimumScoreRequirement = _minScoreRequirement;
  clan.Location = _origin->Origin().Code;
}

void ClanForm::StepType(int steps) {
  constexpr int kTypes = std::size(kJoinTypes);
  system::sounds::PlayClick();
  _type = JoinClanType((int(_type) + kTypes + steps) % kTypes);
  ShowTypeAndScore();
}

void ClanForm::StepScore(int steps) {
  system::sounds::PlayClick();
  int64_t score = int64_t(_minScoreRequirement) + steps * _stepScoreRequirementChange;
  _minScoreRequirement = int32_t(std::clamp<int64_t>(score, 0, INT32_MAX));
  ShowTypeAndScore();
}

void ClanForm::ShowTypeAndScore() {
  _typeValueText->ChangeDynamicKeyAndLoad(kJoinTypes[int(_type)]);
  _scoreValueText->SetText(std::to_string(_minScoreRequirement));
}

static engine::InputField* MakeTextArea(engine::Parent parent, const engine::Place& place,
                                        const skin::Words& hint, int mostLetters) {
  engine::InputField* input = skin::MakeTextField(parent, place, hint).input;
  engine::SetPlace(input->Owner(), place);
  for (auto& text : {input->_label, input->_placeholder}) {
    engine::SetPlace(text->Owner(), {34, 24, -34, -20});
    text->SetWrap(true);
    text->SetSmallest(0.7f);
    text->SetAlign(engine::Align::Left, engine::VerticalAlign::Top);
  }
  input->_mostLetters = mostLetters;
  return input;
}

ClanForm* MakeClanForm(engine::Parent panel, engine::Place place) {
  constexpr int kLongestDescription = 160;
  place.h = ClanForm::kHeight;
  auto* form = engine::Make<ClanForm>(panel, place);
  const float half = (form->Owner()->Size().x - 24) / 2;
  auto under = [&](engine::Place control, const skin::Words& caption) {
    skin::Label(form, {control.x + 12, control.y - 46, control.w, 40}, type::Second, caption);
    return control;
  };

  form->_description = MakeTextArea(form, under({0, 46, 0, 204}, {"_CLAN_DESCRIPTION", "Description"}),
                                    {"_CLAN_DESCRIPTION_HINT", "Présente ton clan"}, kLongestDescription);

  skin::Stepper type = skin::MakeStepper(form, under({0, 314}, {"_CLAN_TYPE", "Accès"}));
  type.value->Owner()->Parent()->SetName("type");
  type.previous->_clicked.Add(form, &ClanForm::PreviousTeamType);
  type.next->_clicked.Add(form, &ClanForm::NextTeamType);
  form->_typeValueText = DynamicText(type.value);

  skin::Stepper score = skin::MakeStepper(form, under({0, 474, half}, {"_CLAN_MINIMUM", "Points requis"}));
  score.value->Owner()->Parent()->SetName("minimum");
  score.previous->_clicked.Add(form, &ClanForm::PreviousCurrencyRequirment);
  score.next->_clicked.Add(form, &ClanForm::NextCurrencyRequirment);
  form->_scoreValueText = score.value;

  form->_origin = MakeOriginPicker(form, under({half + 24, 474, half}, {"_CLAN_ORIGIN", "Origine"}));
  return form;
}

// Fields are made for felt, so some lies under this one.
MessagePopup MakeMessagePopup(engine::Parent screen, char32_t medal, const skin::Words& title) {
  constexpr int kLongestMessage = 200;
  auto [paper, frame] = MakeInnerPopup(screen, {740, medal, title});
  engine::Shape* felt = skin::Surface(paper, {56, 256, -56, 256}, look::Row);
  return {frame, MakeTextArea(felt, {}, {"_CLAN_MESSAGE_HINT", "Ton message"}, kLongestMessage),
          skin::MakeButton(paper, {56, 548, 808, 136}, skin::Kind::Green, {"_CLAN_SEND", "Envoyer"}).button};
}

}  // namespace zolvek::ui::clan
