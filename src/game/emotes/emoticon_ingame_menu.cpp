#include "game/emotes/emoticon_ingame_menu.hpp"

#include "contracts/match/i_game_service.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/shop/services/i_emote_service.hpp"
#include "engine/controls/toggle.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/lock_mark.hpp"
#include "skin/controls/pickers.hpp"
#include "skin/palette.hpp"
#include "skin/type.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "ui/animation/animate_base.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/lists/rows.hpp"
#include "ui/shared/match/entrance.hpp"

namespace zolvek::ui::emoticon {

static constexpr size_t kEmotesInARow = 4;
static constexpr float kEmoteCell = 228, kEmotePageWidth = kEmotesInARow * kEmoteCell,
                       kEmotePageHeight = 3 * kEmoteCell;
static constexpr float kFullSheetHeight = 798;

void IngameEmoticon::Build(const EmoticonView& view) {
  _id = view.Index;
  _hasBeenBought = view.HasBeenBought;
  Owner()->SetName("emote " + std::to_string(_id));
  _emoticonIcon->SetImage("emotes", view.IconUrl, view.IconVersion);
  _emoticonIcon->ImageComponent()->SetGrey(!_hasBeenBought);
  _lock->SetActive(!_hasBeenBought);
}

void IngameEmoticon::OnTap() {
  if (_hasBeenBought)
    _controller->SendEmoticon(_id);
  else
    _controller->ShowPopupEmoteLocked();
}

void EmoticonIngameMenuPage::Replenish(const EmoticonViews& elementToInsert) {
  FillCells(_emoticons, elementToInsert, [](IngameEmoticon& button, auto& view) { button.Build(view); });
}

void EmoticonIngameMenu::Build(const EmoticonViews& views) {
  auto pages = InLinesOf(kEmotesOnAPage, views);
  for (auto& dot : std::exchange(_pageIndicators, {})) engine::Destroy(dot->Owner());
  for (int page = 0; page < int(pages.size()); ++page) {
    engine::Toggle* dot = skin::AddPageDot(_toggleGroup.get());
    dot->Owner()->SetName("page " + std::to_string(page));
    dot->_changed.Add(this, [this, page](bool isOn) {
      if (isOn && page != _emoticonCaroussel->CurrentSlot()) ShowPage(page);
    });
    _pageIndicators.push_back(dot);
  }
  _toggleGroup->Owner()->SetActive(pages.size() > 1);
  _emptyNotice->SetActive(pages.empty());
  _emoticonCaroussel->SetElementsToDisplay(std::move(pages));
  FitSheetTo(views.size());
  ShowPage(0);
}

// No higher than its rows, for the player's cards lie beneath.
void EmoticonIngameMenu::FitSheetTo(size_t emotes) {
  size_t emptyRows = (kEmotesOnAPage - std::clamp(emotes, size_t(1), kEmotesOnAPage)) / kEmotesInARow;
  float spare = float(emptyRows) * kEmoteCell;
  engine::SetPlace(_sheet.get(), {0, spare, 0, kFullSheetHeight - spare});
}

void EmoticonIngameMenu::ShowPage(int page) {
  _emoticonCaroussel->SetStartingPosition(page);
  _emoticonCaroussel->SetupCarousel();
  UpdatePageIndicator();
}

void EmoticonIngameMenu::UpdatePageIndicator() {
  if (size_t page = size_t(_emoticonCaroussel->CurrentSlot()); page < _pageIndicators.size())
    _pageIndicators[page]->SetOn(true);
}

// The carousel sets itself up again whenever it is shown.
void EmoticonIngameMenu::Open() {
  BaseCanvas::Open();
  UpdatePageIndicator();
  _rise->Animate();
}

// What lies around the sheet. A tap closes the menu; a swipe that has missed the pages doesn't.
class EmoticonIngameMenuCloser final : public engine::Component {
 public:
  engine::Ref<::zolvek::controller::EmoticonIngameUIController> _emoticonIngameController;
  void OnClick(const engine::PointerEvent&) override { _emoticonIngameController->CloseAction(); }
  void OnDrag(const engine::PointerEvent&) override {}
};

}  // namespace zolvek::ui::emoticon

namespace zolvek::controller {

using namespace ui::emoticon;

static bool IsOffered(const AshvarKradel::Emotes::Emote& emote) {
  return emote.Active && (emote.Currency.empty() || emote.Currency == "coins" || emote.Currency == "cash");
}

void EmoticonIngameUIController::BuildUi() {
  EmoticonViews& views = ui::Parameter<ui::controller::EmoticonsIngameSceneParameter>().EmoticonViews;
  if (auto emotes = system::Find<AshvarKradel::Emotes::IEmoteService>()) {
    views.clear();
    for (auto& emote : emotes->Emotes())
      if (IsOffered(*emote)) views.push_back(EmoticonView::Of(*emote));
  }
  View().Build(views);
}

void EmoticonIngameUIController::CloseAction() {
  ui::HideScene(EmoteMenuScene());
}

void EmoticonIngameUIController::SendEmoticon(int64_t emoticonId) {
  system::Get<AshvarKradel::Game::IGameService>()->SendEmote(emoticonId);
  CloseAction();
}

void EmoticonIngameUIController::ShowPopupEmoteLocked() {
  ui::popup::Tell({"_MESSAGE_CLICK_EMOTE_LOCKED_IN_GAME", "This emote hasn't been purchased"});
}

// ---- the scene

static void DrawEmoteGround(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, 28, palette::kPaperLine.WithAlpha(0.14f), palette::kPaperLine.WithAlpha(0.26f));
}

static IngameEmoticon* MakeEmoteButton(engine::Parent page, size_t index) {
  engine::Place place{float(index % kEmotesInARow) * kEmoteCell + 10,
                      float(index / kEmotesInARow) * kEmoteCell + 10, 208, 208};
  auto* emote = engine::Add<IngameEmoticon>(skin::Surface(page, place, DrawEmoteGround));
  engine::Add<engine::Button>(emote)->_clicked.Add(emote, &IngameEmoticon::OnTap);
  emote->_emoticonIcon = MakeAsyncSprite(emote, {12, 12, -12, -12});
  emote->_lock = skin::MakeLockMark(emote, {144, 144, 60, 60});
  return emote;
}

void BuildEmoteMenuScene(engine::SceneBuilder& scene) {
  auto stage = ui::AddStage<EmoticonIngameUIController>(scene, EmoteMenuScene(), nullptr);
  engine::Ref<EmoticonIngameUIController> controller = stage.controller;
  EmoticonIngameMenu* view = stage.view;
  stage.frame->_onBackKey = {stage.controller, &EmoticonIngameUIController::CloseAction};
  engine::Shape* dim = skin::Surface(stage.body, {}, look::Dim);
  dim->SetOpacity(0.5f);  // the round's timer runs on
  auto* closer = engine::Add<EmoticonIngameMenuCloser>(dim);
  closer->Owner()->SetName("around");
  closer->_emoticonIngameController = controller;

  engine::SceneObject* room = engine::Group(stage.body, {32, 1090, 1016, kFullSheetHeight, engine::Bottom});
  engine::Shape* sheet = skin::Surface(room, {0, 0, 0, kFullSheetHeight}, look::PlainPaper);
  view->_sheet = sheet->Owner();
  view->_rise = ui::entrance::SlideFrom(room, {0, -160});
  view->_rise->SetTimeAnimation(0.1f);
  view->_emoticonCaroussel = ui::carousel::MakeSlotList<EmoticonIngameMenuCaroussel>(
      sheet, {24, 52, -24, kEmotePageHeight}, {.step = 968, .neighbours = false, .arrows = false},
      [controller](engine::Parent parent) {
        auto* page = engine::Make<EmoticonIngameMenuPage>(parent, {0, 0, kEmotePageWidth, kEmotePageHeight});
        for (size_t i = 0; i < EmoticonIngameMenu::kEmotesOnAPage; ++i)
          page->_emoticons.emplace_back(MakeEmoteButton(page, i))->_controller = controller;
        return page;
      });
  view->_emoticonCaroussel->OnMoveLeft.Add(view, &EmoticonIngameMenu::UpdatePageIndicator);
  view->_emoticonCaroussel->OnMoveRight.Add(view, &EmoticonIngameMenu::UpdatePageIndicator);
  view->_toggleGroup = skin::MakePageDots(sheet, {0, 734});
  view->_emptyNotice = skin::Paragraph(sheet, {80, 40, -80, -40}, type::PopupText,
                                       {"_NO_ACTIVE_EMOTE", "Active des émoticônes dans les réglages."})
                           ->Owner();
}

}  // namespace zolvek::controller
