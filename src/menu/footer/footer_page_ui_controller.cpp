/*
 * Connects the tab bar to the pages it stands for. A new selection is written to the shared footer
 * data as Current, and the page orchestrator then shows the page with that index and hides the
 * others. Messages from elsewhere can select a tab or refresh the buttons, and each press is
 * announced in turn. A separate check tells whether the menu is shown with nothing over it.
 */
#include "menu/footer/footer_page_ui_controller.hpp"

#include "contracts/clans/scenes.hpp"
#include "contracts/collection/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/modes/scenes.hpp"
#include "contracts/shop/scenes.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/pointer.hpp"
#include "menu/footer/content_footer.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/frames/inner_dims.hpp"
#include "system/screens/frames/screen_frame.hpp"
#include "system/screens/show.hpp"

namespace zolvek::controller {

using namespace ui::controller;

void FooterPageUIController::OnInitialize() {
  _messenger = system::Get<system::MessageHub>();
  // Done ahead of the base step, because AddLinks dereferences _messenger.
  _pages.Initialize(system::Get<SceneMessenger>().get(), _messenger.get());
  UIController::OnInitialize();
}

void FooterPageUIController::AddLinks() {
  using Self = FooterPageUIController;
  View()._contentFooter->OnNewMenuSelected.Add(this, &Self::ChangeMenuTo);
  View()._contentFooter->OnButtonClicked.Add(this, &Self::PropagateClickButtonEvent);
  _messenger->Subscribe<FooterPageOpenerMessage>(this, &Self::OpenSpecificPage);
  _messenger->Subscribe<FooterButtonsChangedMessage>(this, &Self::OnButtonsChanged);
}

void FooterPageUIController::BuildUi() {
  engine::LogInfo("BUILD FOOTER");
  // Selects the current tab without raising OnNewMenuSelected, which is why the page is built
  // explicitly afterwards.
  View()._contentFooter->Build(*_footerPageData);
  BuildPage();
}

void FooterPageUIController::RebuildButtons() {
  View()._contentFooter->BuildButtons();
}

void FooterPageUIController::Open() {
  _isOpen = true;
  View().Open();
  OpenPage();
}

void FooterPageUIController::Close() {
  View().Close();
  // The exchange makes a second Close leave the pages alone.
  if (std::exchange(_isOpen, false)) ClosePages();
}

void FooterPageUIController::PressButton(MenuPages tab) {
  View()._contentFooter->PressButton(int(tab));
}

void FooterPageUIController::OpenSpecificPage(const FooterPageOpenerMessage& message) {
  // Goes through the tab itself, so it acts like a tap, sound included. An index outside the tabs
  // throws.
  View()._contentFooter->ButtonFooters().at(size_t(message.Content))->Selected();
}

// While the footer is closed, the page comes with its next opening.
void FooterPageUIController::ChangeMenuTo(int id) {
  engine::LogInfo("button action: " + std::to_string(id));
  // Stored before OpenPage, which reads Current to choose the page.
  _footerPageData->Current = MenuPages(id);
  if (_isOpen) OpenPage();
}

// The index is dropped: listeners learn only that a tab was pressed, even if it was the selected
// one.
void FooterPageUIController::PropagateClickButtonEvent(int) {
  _messenger->Publish(SwitchMenuMessage{});
}

// Questions and waits have no frame, and the reveal takes the place of its tab.
static bool IsFooterFree() {
  // Tests one point, in the middle at height 40, and asks which scene owns what lies there.
  // Finding nothing counts as not free.
  engine::SceneObject* topmost = engine::FindTapped({engine::kCanvasWidth / 2, 40});
  return topmost && engine::scenes::Path(topmost->OwnScene()) == FooterScene().ScenePath();
}

bool IsMenuAtRest() {
  using Start = ui::controller::StartupContextControllerParameter;
  // Exactly one open frame is required, so none at all also means not at rest.
  return ui::ScreenFrame::OpenCount() == 1 &&
         ui::Parameter<Start>().CurrentContext == Start::Context::DEFAULT && IsFooterFree();
}

void BuildFooterScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] = ui::AddScreen<FooterPageUIController>(scene, FooterScene());
  ui::DarkenWithInnerDims(canvas);
  view->_contentFooter = ui::footer::MakeContentFooter(canvas);
  controller->_footerPageData = &ui::Parameter<FooterPageServerScenesData>();
  controller->_pages._unlockableTypedScenes = {&HeaderScene()};
  // The order must follow MenuPages, whose value is used as the index: 2 shows HomePageScene.
  controller->_pages._mainTypedScenes = {{&ShopPageScene(), true},
                                         {&CollectionPageScene(), true},
                                         {&HomePageScene(), true},
                                         {&SurvivalPageScene(), true},
                                         {&ClanPageScene(), true}};
}

}  // namespace zolvek::controller
