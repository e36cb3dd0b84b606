#include "social/clans/forms/origin_picker.hpp"

#include "engine/base/alphabet.hpp"
#include "skin/controls/pickers.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/sounds/click.hpp"
#include "system/text/server_key.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::ui::clan {

engine::Image* MakeFlag(engine::Parent parent, const engine::Place& place) {
  auto* flag = engine::Make<engine::Image>(parent, place, "flag");
  flag->Owner()->SetActive(false);
  return flag;
}

void ShowFlag(engine::Image* flag, const std::string& countryCode) {
  flag->SetSprite(AshvarKradel::Localizations::GetFlag(countryCode));
  flag->Owner()->SetActive(flag->GetSprite() != nullptr);
}

std::string OriginName(const std::string& countryCode, const std::string& untranslated) {
  return ServerKey{"_ORIGIN_" + AshvarKradel::Localizations::OriginCode(countryCode), untranslated}
      .GetTextFromKey();
}

// The world, the continents and the countries, each by the names that the player reads.
static std::vector<Localization> AllOrigins() {
  auto origins =
      system::Get<AshvarKradel::Localizations::ILocalizationService>()->GetAllOrderedLocalizations();
  std::ranges::stable_sort(origins, {}, [](const Localization& one) {
    return std::tuple(one.Shortname != "World", !one.ContinentCode.empty(),
                      engine::AlphabeticalKey(OriginName(one.Code, one.Shortname)));
  });
  return origins;
}

void OriginDisplayer::Replenish(const Localization& localization) {
  _localization = localization;
  ShowFlag(_flag.get(), localization.Code);
  _countryNameText->SetText(localization.Code.empty()
                                ? ServerKey{"_CLAN_ANY_ORIGIN", Localization::NONE.Shortname}.GetTextFromKey()
                                : OriginName(localization.Code, localization.Shortname));
}

void OriginDisplayer::SelectOrigin() {
  system::sounds::PlayClick();
  _onLocalizationSelected(_localization);
}

void OriginPicker::OpenOriginList() {
  system::sounds::PlayClick();
  std::vector<Localization> countries = AllOrigins();
  if (_offersNone) countries.insert(countries.begin(), Localization::NONE);
  _listFrame->Open();
  _originScrollList->SetElementsToDisplay(std::move(countries));
  _originScrollList->SetupCarousel();
}

void OriginPicker::SetOriginTo(const Localization& localization) {
  SelectLocalization(localization);
  _listFrame->Close();
  _chosen(localization);
}

static OriginDisplayer* MakeOriginLine(engine::Parent parent, engine::Place place, engine::Recipe look) {
  place.h = skin::kPickerHeight;
  engine::Shape* face = skin::Surface(parent, place, look);
  auto* line = engine::Add<OriginDisplayer>(face);
  line->_flag = MakeFlag(face, {26, 18, 64, 60});
  line->_countryNameText = skin::Label(face, {110, 0, -24, 0}, type::Field);
  line->_countryNameText->SetSmallest(0.7f);
  return line;
}

OriginPicker* MakeOriginPicker(engine::Parent parent, const engine::Place& place) {
  OriginDisplayer* field = MakeOriginLine(parent, place, look::Field);
  field->Owner()->SetName("origin");
  auto* picker = engine::Add<OriginPicker>(field);
  picker->_originDisplayer = field;
  engine::Add<engine::Button>(field)->_clicked.Add(picker, &OriginPicker::OpenOriginList);

  auto [paper, frame] = MakeInnerPopup(parent, {1240, symbol::Language, {"_CLAN_ORIGIN", "Origine"}});
  picker->_listFrame = frame;
  picker->_originScrollList =
      carousel::MakeList<OriginCarousel>(paper, {24, 236, -24, -48}, [picker](engine::Parent list) {
        OriginDisplayer* row = MakeOriginLine(list, {32, 0, -32}, look::Row);
        row->_onLocalizationSelected.Add(picker, &OriginPicker::SetOriginTo);
        engine::Add<engine::Button>(row)->_clicked.Add(row, &OriginDisplayer::SelectOrigin);
        return row;
      });
  picker->_originScrollList->_spacing = 12;
  return picker;
}

}  // namespace zolvek::ui::clan
