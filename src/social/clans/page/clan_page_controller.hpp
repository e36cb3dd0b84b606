#pragma once
#include "contracts/clans/i_clan_service.hpp"
#include "engine/object/scene.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller::clan {

// The clan tab. It shows nothing of its own: the player's clan lies over it, or else the search.
class ClanPageController : public ui::controller::UIController<ClanPageController> {
 public:
  // set in the scene
  ui::controller::SceneController _clanPresentationMenu, _clanCreationMenu, _closeController;

  void BuildUi() override { _clanService->UpdateLocalPlayerClanInformations(); }
  void Open() override;
  void Close() override;

 private:
  void AddLinks() override;
  void BuildWithNewLocalClan();
  void OpenClanPage();

  system::Uses<AshvarKradel::clan::IClanService> _clanService;
  bool _isOpen = false;
  int32_t _ownClan = 0;  // as the tab was last opened; 0 without one
};

void BuildClanPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller::clan
