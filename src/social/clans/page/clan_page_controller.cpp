#include "social/clans/page/clan_page_controller.hpp"

#include "contracts/clans/clan_ui_scene_parameter.hpp"
#include "contracts/clans/scenes.hpp"
#include "social/clans/page/message_amount_notifier.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/menu_messages.hpp"
#include "system/screens/show.hpp"

namespace zolvek::controller::clan {

using ui::clan::ClanUISceneParameter;

void ClanPageController::AddLinks() {
  _clanService->OnLocalPlayerTeamChanged.Add(this, &ClanPageController::BuildWithNewLocalClan);
  // Who is sent to the tab that they are in gets it as it opens.
  system::Get<system::MessageHub>()->Subscribe<ui::controller::FooterPageOpenerMessage>(
      this, [this](const ui::controller::FooterPageOpenerMessage& message) {
        if (_isOpen && message.Content == ui::controller::MenuPages::CLAN) OpenClanPage();
      });
}

void ClanPageController::Open() {
  _isOpen = true;
  UIController::Open();
  OpenClanPage();
  _clanService->UpdateLocalPlayerClanInformations();
}

void ClanPageController::Close() {
  UIController::Close();
  if (std::exchange(_isOpen, false)) ui::Run(_closeController);
}

// What changes within the player's clan is shown there, and doesn't call them back from the ranking.
void ClanPageController::BuildWithNewLocalClan() {
  auto own = _clanService->LocalClan();
  auto& shown = ui::Parameter<ClanUISceneParameter>();
  const bool isTheSame = own && own->clan.GetID() == _ownClan;
  if (isTheSame && shown.ClanIdentifier != _ownClan) return;
  if (own) shown.Fill(*own);
  if (!_isOpen) return;
  if (isTheSame)
    ui::Run({_clanPresentationMenu.SceneToBuild, {}, {}});
  else
    OpenClanPage();
}

void ClanPageController::OpenClanPage() {
  auto own = _clanService->LocalClan();
  _ownClan = own ? own->clan.GetID() : 0;
  if (!own) {
    ui::Parameter<ClanSearchSceneParameter>().Search = SearchType::ALL;
    return ui::Run(_clanCreationMenu);
  }
  auto& shown = ui::Parameter<ClanUISceneParameter>();
  if (shown.ClanIdentifier != _ownClan) shown.Fill(*own);
  ui::Run(_clanPresentationMenu);
}

void BuildClanPageScene(engine::SceneBuilder& scene) {
  auto* page =
      ui::AddTab<ClanPageController>(scene, ClanPageScene(), ui::controller::MenuPages::CLAN).controller;
  auto *search = &ClanSearchScene(), *creation = &ClanCreationScene(),
       *presentation = &ClanPresentationScene(), *chat = &ClanChatScene();
  page->_clanPresentationMenu = {{presentation}, {presentation}, {search, creation, chat}};
  page->_clanCreationMenu = {{search}, {search}, {presentation, creation, chat}};
  page->_closeController = {{}, {}, {search, creation, presentation, chat}};
  page->Owner()->Add<MessageAmountNotifier>();
}

}  // namespace zolvek::controller::clan
