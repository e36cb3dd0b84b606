#include "shop/chest_stage/loot_ui_controller.hpp"

#include "contracts/match/leave_result.hpp"
#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_booster_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/ui/canvas_group.hpp"
#include "shop/prize_parts.hpp"
#include "skin/blocks/glory.hpp"
#include "skin/controls/button.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"

namespace zolvek::controller {

using AshvarKradel::Contents::IBoosterService;

void LootUIController::BuildUi() {
  OrLeave("building", [this] {
    system::Get<IBoosterService>()->DisableBoosterRetrievalFromMainMenuData();
    View().Build(ui::Parameter<ui::controller::LootAfterFightServerScenesData>().Infos);
  });
}

void LootUIController::Open() {
  OrLeave("opening", [this] { View().Open(); });
}

void LootUIController::OrLeave(const char* doing, const std::function<void()>& work) {
  try {
    work();
  } catch (const std::exception& error) {
    engine::LogError(std::string("Error while ") + doing + " LootUIController : " + error.what());
    ui::popup::TellNoAnswerFromServer({this, &LootUIController::Continue});
  }
}

// The server gave the free box with the chest: a balance that has come since held it before it was collected.
void LootUIController::Continue() {
  system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->RefreshCurrencyBalances();
  LeaveResult(this);
}

void LootUIController::SetPopupDataAndOpen(ui::loot::InfosPopupLoot infos) {
  ui::Parameter<ui::controller::PopupLootServerSceneData>().Infos = std::move(infos);
  ui::ShowScene(LootPopupScene());
}

void LootUIController::OpenCardInBooster(std::shared_ptr<AshvarKradel::Contents::PlayerBooster> booster) {
  ui::Parameter<ui::controller::PopupCardKeepServerSceneData>().SetSceneToCloseAndOpen(ChestScene());
  auto boosters = system::Get<IBoosterService>();
  boosters->ForceToBooster(std::move(booster));
  boosters->ProcessNextCurrentBoosterReward();
}

void LootUIController::OpenBigNormalCard(const std::string& id) {
  ui::popup::BigCard::ZoomCatalogueCard(id);
}

void LootUIController::OpenBigPlayerCard(const std::string& id) {
  ui::popup::BigCard::ZoomOwnCard(id);
}

void BuildChestScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] = ui::AddStage<LootUIController>(scene, ChestScene(), skin::NightSky);
  auto* list = engine::Add<ui::loot::LootBoxList>(body);
  view->_lootList = list;
  list->_controller = controller;

  constexpr engine::Place kBoxes{0, 450, 1080, 1200, engine::Middle};
  skin::MakeGlory(body, {-130, 370, 1340, 1340, engine::Middle});
  skin::Show(ui::loot::MakePrizeHeadline(body, {40, 250, -40, 100, engine::Middle}),
             {"_CHEST_TITLE", "Ton coffre"});
  list->_hint = DynamicText(
      skin::Label(body, {40, 356, -40, 60, engine::Middle}, type::Empty, {}, skin::Align::Center));
  list->_boxes = engine::Make<engine::CanvasGroup>(body, kBoxes);

  skin::PushButton button = skin::MakeButton(body, {150, 1706, 780, 140, engine::Bottom}, skin::Kind::Green);
  button->_clicked.Add(list, &ui::loot::LootBoxList::DoActionWhenClickOnButton);
  list->_button = button.button;
  list->_buttonTextparser = DynamicText(button.text);
  frame->_onBackKey = {list, &ui::loot::LootBoxList::ContinueIfOffered};
}

}  // namespace zolvek::controller
