#pragma once
#include "contracts/shop/emoticon_view.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/horizontal_slot_list.hpp"

namespace zolvek::controller {
class EmoticonIngameUIController;
}
namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::ui::emoticon {

using EmoticonViews = std::vector<EmoticonView>;

// The button of one emote.
class IngameEmoticon : public engine::Component {
 public:
  // set in the template
  engine::Ref<AsyncSprite> _emoticonIcon;
  engine::Ref<engine::SceneObject> _lock;
  engine::Ref<::zolvek::controller::EmoticonIngameUIController> _controller;

  void Build(const EmoticonView& view);
  void OnTap();

 private:
  int32_t _id = 0;
  bool _hasBeenBought = true;
};

class EmoticonIngameMenuPage : public carousel::ASlotListElementDisplayer<EmoticonViews> {
 public:
  std::vector<engine::Ref<IngameEmoticon>> _emoticons;  // set in the template
  void Replenish(const EmoticonViews& elementToInsert) override;
};

using EmoticonIngameMenuCaroussel = carousel::HorizontalSlotList<EmoticonIngameMenuPage, EmoticonViews>;

// A sheet of emotes, page by page.
class EmoticonIngameMenu : public BaseCanvas {
 public:
  static constexpr size_t kEmotesOnAPage = 12;

  // set in the scene
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _rise;
  engine::Ref<EmoticonIngameMenuCaroussel> _emoticonCaroussel;
  engine::Ref<engine::ToggleGroup> _toggleGroup;  // a dot for each page
  engine::Ref<engine::SceneObject> _sheet, _emptyNotice;

  void Build(const EmoticonViews& views);
  void Open() override;
  void UpdatePageIndicator();

 private:
  void FitSheetTo(size_t emotes);
  void ShowPage(int page);

  std::vector<engine::Ref<engine::Toggle>> _pageIndicators;
};

}  // namespace zolvek::ui::emoticon

namespace zolvek::controller {

class EmoticonIngameUIController
    : public ui::controller::UIController<EmoticonIngameUIController, ui::emoticon::EmoticonIngameMenu> {
 public:
  void BuildUi() override;
  void CloseAction();
  void SendEmoticon(int64_t emoticonId);
  void ShowPopupEmoteLocked();
};

void BuildEmoteMenuScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
