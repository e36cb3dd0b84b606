#pragma once
#include "contracts/modes/league_displays.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace AshvarKradel::Competitions {
struct ILeagueService;
}
namespace zolvek::ui {
class LeagueLogo;
}
namespace zolvek::ui::loot {
class LootBoxDisplayer;
}

namespace zolvek::ui::popup::league {

class ControllerPopupLeague;

// Tells of a move. Where the season has left a reward, its box has to be opened before the player goes on.
class PopupLeague : public PopupBase {
 public:
  // set in the scene
  engine::Ref<ControllerPopupLeague> _controller;
  engine::Ref<engine::SceneObject> _paper, _acceptButton;
  engine::Ref<LeagueLogo> _picture;
  engine::Ref<engine::Text> _title;
  engine::Ref<TextParser> _content;
  engine::Ref<loot::LootBoxDisplayer> _rewardBox;

  using PopupBase::Build;
  void Build(const PopupLeagueServerSceneParameter& sceneParameter,
             const AshvarKradel::image::UrlDescriptorAsyncSprite& asyncSpriteDescriptor);
  void ShowReward();
  void OnAcceptButtonClicked();

 private:
  void ShowParts(bool box, bool button);

  loot::LootStruct _reward;
};

class ControllerPopupLeague : public controller::UIController<ControllerPopupLeague, PopupLeague> {
 public:
  void BuildUi() override;
  void AcceptPopup();
  void OpenLootPopup(loot::InfosPopupLoot infosPopupLoot);
  void DisplayWinBoosterMessage(const std::string& serverKey);

 private:
  void AddLinks() override;

  Uses<AshvarKradel::Competitions::ILeagueService> _leagueService;
};

void BuildLeagueMoveScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup::league
