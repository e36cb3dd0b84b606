#pragma once
#include "data/localizations/localization_service.hpp"
#include "engine/ui/image.hpp"
#include "system/screens/frames/screen_frame.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui::clan {

using AshvarKradel::Localizations::Localization;

engine::Image* MakeFlag(engine::Parent parent, const engine::Place& place);
void ShowFlag(engine::Image* flag, const std::string& countryCode);  // hidden where there is none
std::string OriginName(const std::string& countryCode, const std::string& untranslated);

// A country's flag and name.
class OriginDisplayer : public carousel::ACarouselElementDisplayer<Localization> {
 public:
  // set in the scene
  engine::Ref<engine::Image> _flag;
  engine::Ref<engine::Text> _countryNameText;
  engine::Event<const Localization&> _onLocalizationSelected;

  const Localization& Shown() const { return _localization; }
  void Replenish(const Localization& localization) override;
  void SelectOrigin();

 private:
  Localization _localization;
};

using OriginCarousel = carousel::VerticalScrollCarousel<OriginDisplayer, Localization>;

// A field with the chosen country. A tap opens the list of all, and a choice closes it.
class OriginPicker : public engine::Component {
 public:
  // set in the scene
  engine::Ref<OriginDisplayer> _originDisplayer;
  engine::Ref<OriginCarousel> _originScrollList;
  engine::Ref<ScreenFrame> _listFrame;
  bool _offersNone = false;
  engine::Event<const Localization&> _chosen;  // by the player

  const Localization& Origin() const { return _originDisplayer->Shown(); }
  void SelectLocalization(const Localization& localization) { _originDisplayer->Replenish(localization); }
  void OpenOriginList();
  void SetOriginTo(const Localization& localization);
};

OriginPicker* MakeOriginPicker(engine::Parent parent, const engine::Place& place);  // as high as a stepper

}  // namespace zolvek::ui::clan
