#pragma once
#include "contracts/menu/footer.hpp"
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/menu_messages.hpp"
#include "system/screens/orchestrator_typed_scene.hpp"

namespace zolvek::ui::footer {

class ContentFooter;

class ContentFooterCanvas : public BaseCanvas {
 public:
  engine::Ref<footer::ContentFooter> _contentFooter;  // set in the scene
};

}  // namespace zolvek::ui::footer

namespace zolvek::controller {

// Shows the page of the selected tab, for as long as it is open itself.
class FooterPageUIController
    : public ui::controller::UIController<FooterPageUIController, ui::footer::ContentFooterCanvas> {
 public:
  // set in the scene
  engine::Ref<ui::controller::FooterPageServerScenesData> _footerPageData;
  ui::controller::OrchestratorTypedScene _pages;

  void OnInitialize() override;
  void BuildUi() override;
  void Open() override;
  void Close() override;

  void PressButton(ui::controller::MenuPages tab);  // without a sound
  void RebuildButtons();
  void BuildPage() { _pages.BuildSceneIndex(int(_footerPageData->Current)); }
  void OpenPage() { _pages.DisplayOneAndHideOther(int(_footerPageData->Current)); }
  void ClosePages() { _pages.HideAllController(); }

 private:
  void AddLinks() override;
  void ChangeMenuTo(int id);
  void PropagateClickButtonEvent(int index);
  void OpenSpecificPage(const ui::controller::FooterPageOpenerMessage& message);
  void OnButtonsChanged(const ui::controller::FooterButtonsChangedMessage&) { RebuildButtons(); }

  engine::Ref<system::MessageHub> _messenger;
  bool _isOpen = false;
};

// A tab is shown with nothing over it, the guide neither.
bool IsMenuAtRest();

void BuildFooterScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
