#pragma once
#include "contracts/clans/i_clan_service.hpp"
#include "engine/object/scene.hpp"
#include "social/clans/forms/clan_form.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::clan {

class ClanCreationUI : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::InputField> teamNameInput;
  engine::Ref<ClanForm> form;
  engine::Ref<engine::Button> confirmButton;
};

}  // namespace zolvek::ui::clan

namespace zolvek::controller {

// The server judges the name. Once the clan is founded, the tab shows it.
class ClanCreationPageController
    : public ui::controller::UIController<ClanCreationPageController, ui::clan::ClanCreationUI> {
 public:
  ui::controller::SceneController _searchScenes;  // set in the scene

  void BuildUi() override;  // what was typed before stays
  void SelectLocalization(const ui::clan::Localization& localization) {
    View().form->_origin->SelectLocalization(localization);
  }
  void OpenSearchClanMenu();
  void Confirm();

 private:
  engine::Routine Create();

  system::Uses<AshvarKradel::clan::IClanService> _clanService;
  engine::RoutineHandle _creation;
  bool _isBuilt = false;
};

void BuildClanCreationScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
