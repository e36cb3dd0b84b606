#include "shop/loot/popup_loot_controller.hpp"

#include "contracts/menu/header.hpp"
#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_booster_service.hpp"
#include "shop/chests/collect_loot.hpp"
#include "shop/prize_parts.hpp"
#include "skin/blocks/glory.hpp"
#include "skin/controls/button.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::loot {

using namespace AshvarKradel::Contents;

static InfosPopupLoot& ShownLoot() {
  return Parameter<controller::PopupLootServerSceneData>().Infos;
}

void PopupLootController::BuildUi() {
  _isAnswered = false;
  View().Build(ShownLoot());
}

void PopupLootController::Open() {
  SayWhereTheRevealReturns();
  View().Open();
}

void PopupLootController::SayWhereTheRevealReturns() const {
  auto& reveal = Parameter<controller::PopupCardKeepServerSceneData>();
  if (ShownLoot().IsLootingAfterFight)
    reveal.SetSceneToCloseAndOpen(*_sceneToOpenAfterBoosterOpened);
  else
    reveal.ClearSceneToCloseAndOpen();
}

void PopupLootController::CollectLootAndClose() {
  if (std::exchange(_isAnswered, true)) return;
  system::sounds::PlayClick();
  const LootStruct& loot = ShownLoot().Loot;
  AshvarKradel::Shop::CollectLoot(loot);
  if (loot.Type == LootType::SOFT)
    system::Get<system::MessageHub>()->Publish(
        controller::AnimateSoftToTargetMessage{{View()._content->Loot(), loot.Amount}});
  Run(_collectLootAndClose);
}

void PopupLootController::OpenBooster() {
  if (std::exchange(_isAnswered, true)) return;
  system::sounds::PlayClick();
  const ChestReward* reward = ShownLoot().Reward.get();
  if (auto* booster = dynamic_cast<const ChestRewardBooster*>(reward))
    return OpenSpecificPlayerBooster(booster->BoosterHolder);
  auto* jackpot = dynamic_cast<const ChestRewardJackpotBooster*>(reward);
  if (jackpot && jackpot->Reward) return OpenJackpot(jackpot->Reward);
  if (jackpot) engine::LogError("Incorrect Jackpot reward : it was null!");
  Close();
}

void PopupLootController::OpenSpecificPlayerBooster(std::shared_ptr<PlayerBooster> booster) {
  SayWhereTheRevealReturns();
  Run(_openBooster);
  auto boosters = system::Get<IBoosterService>();
  boosters->ForceToBooster(std::move(booster));
  boosters->ProcessNextCurrentBoosterReward();
}

void PopupLootController::OpenJackpot(std::shared_ptr<ChestReward> reward) {
  if (auto booster = reward->BoosterToReveal()) return OpenSpecificPlayerBooster(booster);
  ShownLoot() = InfosPopupLoot::FromReward(std::move(reward), ShownLoot().IsLootingAfterFight);
  BuildUi();
  Open();
}

void BuildLootPopupScene(engine::SceneBuilder& scene) {
  using namespace ::zolvek::controller;
  auto [controller, view, body, frame] = AddGift<PopupLootController>(scene, LootPopupScene());
  controller->_openBooster = {{&RevealScene()}, {&RevealScene()}, {&LootPopupScene()}};
  controller->_collectLootAndClose = ui::controller::SceneController::ToHide(LootPopupScene());
  controller->_sceneToOpenAfterBoosterOpened = &ChestScene();

  // Beyond the edges, since the whole grows into place.
  engine::SceneObject* beyond = engine::Group(body);
  beyond->SetOffsets({-60, -120}, {60, 120});
  skin::Surface(beyond, {}, look::Dim);
  view->_defaultBlackBackground = skin::Surface(beyond, {}, skin::NightSky)->Owner();
  view->_content = engine::Make<PopupLootContent>(body, {0, 300, 1080, 1080, engine::Middle});
  view->_content->AddParts();

  view->_footer = MakeArrival(body);
  constexpr engine::Place kButton{150, 1706, 780, 140, engine::Bottom};
  view->_continueButton =
      skin::MakeButton(view->_footer.get(), kButton, skin::Kind::Green, {"_PRIZE_COLLECT", "Récupérer"})
          .button;
  view->_openButton =
      skin::MakeButton(view->_footer.get(), kButton, skin::Kind::Green, {"_LOOT_OPEN", "Ouvrir"}).button;
  view->_continueButton->_clicked.Add(controller, &PopupLootController::CollectLootAndClose);
  view->_openButton->_clicked.Add(controller, &PopupLootController::OpenBooster);
}

}  // namespace zolvek::ui::loot
