#pragma once
#include "contracts/shop/emoticon_view.hpp"
#include "engine/names.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace AshvarKradel::operation {
struct IOperation;
}

namespace zolvek::ui::emoticon {

class EmoticonUIController;

// One emote, with the one button that fits: buy, switch on, or switch off.
class Emoticon : public engine::Component {
 public:
  // set in the template
  engine::Ref<EmoticonUIController> _emoticonController;
  engine::Ref<skin::Landscape> _landscape;
  engine::Ref<AsyncSprite> _emoticonIcon;
  engine::Ref<engine::SceneObject> _buyButton, _enableButton, _disableButton;
  engine::Ref<TextParser> _buyButtonTextParser;

  void Build(const EmoticonView& view);
  void BuyEmoticon();
  void EnableEmoticon();
  void DisableEmoticon();

 private:
  EmoticonView _view;
};

using EmoticonLine = std::vector<EmoticonView>;

class EmoticonDisplayer : public carousel::ACarouselElementDisplayer<EmoticonLine> {
 public:
  std::vector<engine::Ref<Emoticon>> _emoticons;  // set in the template
  void Replenish(const EmoticonLine& line) override;
};
using EmoticonCarousel = carousel::VerticalScrollCarousel<EmoticonDisplayer, EmoticonLine>;

class EmoticonMenu : public BaseCanvas {
 public:
  static constexpr size_t ELEMENTS_BY_LINE = 2;
  engine::Ref<EmoticonCarousel> _carousel;  // set in the scene

  void Build(const std::vector<EmoticonView>& views);
  void Open() override;
};

class EmoticonUIController : public controller::UIController<EmoticonUIController, EmoticonMenu> {
 public:
  void BuildUi() override;
  void BuyEmote(int32_t id);
  void SwitchEmote(int32_t id, bool active);

 private:
  void ShowWhenDone(std::shared_ptr<AshvarKradel::operation::IOperation> change);
};

void BuildEmoteShopScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::emoticon
