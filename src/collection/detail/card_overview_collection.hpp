#pragma once
#include "contracts/collection/card_overview_info.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/horizontal_slot_list.hpp"

namespace engine {
class AspectRatioFitter;
}  // namespace engine

namespace zolvek::ui::collection::card::overview {

class DisplayerCardOverviewCollection;
class ItemActions;

using PanelInfo = std::shared_ptr<InfoDisplayerCardOverviewCollection>;
using CarouselCardOverviewCollection =
    carousel::HorizontalSlotList<DisplayerCardOverviewCollection, PanelInfo>;

void OpenApplySealPopup(const std::string& playerCardId, AshvarKradel::SealState newSealApplied);

// The row of panels, and beneath it the buttons that go with the one in the middle.
class CardOverviewCollection : public BaseCanvas {
 public:
  static constexpr int32_t CARD_LEVEL_MAX = 3;

  // set in the scene
  engine::Ref<ScreenFrame> _frame;
  engine::Ref<ItemActions> _itemActions;
  engine::Callback<> _onBuy;
  void AddWidgets(engine::Parent page);

  void Build(const CardOverviewPanels& views,
             std::shared_ptr<InfoRelatedCardOverviewCollection> relatedCardInfos);
  void Reload();  // at the panel that is shown; nothing while the page is closed
  void Open() override;

 private:
  using Object = engine::Ref<engine::SceneObject>;

  void AddBackground(engine::Parent page);
  void LoadBackground(const cardRetriever::CardInfos& card);
  void ShowBackground(int width, int height);
  void FillCarouselAt(int position);
  void OnPanelArrived();
  void OnStatisticsLoaded();

  void UpdateButtonsDisplay();
  engine::SceneObject* DeckButtonFor(const cardRetriever::CardInfos& shown) const;
  engine::SceneObject* MythicalButtonFor(const InfoDisplayerCardOverviewCollection& panel) const;
  template <class Message>
  void ChangeDeck();
  void OpenPopupConfirmApplyMythicalSeal();
  void ApplyMythicalSeal();

  engine::Ref<CarouselCardOverviewCollection> _carousel;
  engine::Ref<engine::Image> _landscape;
  engine::Ref<AsyncSprite> _backgroundImageLoader;
  engine::Ref<engine::AspectRatioFitter> _backgroundCard;
  Object _skillsHint;
  Object _buyButton, _applySealButton, _addToDeckButton, _removefromDeckButton, _impossibleTeamIsFull,
      _impossible, _mythicalVersionLockedButton, _mythicalVersionUnlockedButton;
  engine::Ref<TextParser> _buyTextParser, _mythicalVersionLockedTextParser,
      _mythicalVersionUnlockedTextParser;

  std::shared_ptr<InfoRelatedCardOverviewCollection> _relatedCardInfos;
};

}  // namespace zolvek::ui::collection::card::overview
