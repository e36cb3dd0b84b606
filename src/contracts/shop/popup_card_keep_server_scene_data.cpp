#include "contracts/shop/popup_card_keep_server_scene_data.hpp"

#include "engine/base/log.hpp"

namespace zolvek::ui::controller {

using Situations = popupCardKeep::InfosPopupCardKeep::Situations;
using Origins = popupCardKeep::InfosPopupCardKeep::Origins;

void PopupCardKeepServerSceneData::SetAsCard(InfosPopupCardKeep infos, Situations situation, Origins origin) {
  infos.Situation = situation;
  infos.Origin = origin;
  infos.IsAnimateOnOpen = infos.IsAnimateOnClose = infos.IsCardBounceAnimationOnOpenPopupEnable = true;
  infos.ShowCardBackGround = origin == Origins::CHEST_END_FIGHT;
  Infos = std::move(infos);
}

// ---- from the shop

void PopupCardKeepServerSceneData::SetAsNewCardFromShop(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::NEW_CARD, Origins::SHOP);
}
void PopupCardKeepServerSceneData::SetAsLvlMaxCardFromShop(InfosPopupCardKeep infos, bool canRetry) {
  infos.CanReroll = canRetry;
  SetAsCard(std::move(infos), Situations::LEVEL_MAX_CARD, Origins::SHOP);
}
void PopupCardKeepServerSceneData::SetAsCardEvolutionFromShop(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::EVOLUTION, Origins::SHOP);
}
void PopupCardKeepServerSceneData::SetAsFusionLvlUpFromShop(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::FUSION_LEVEL_UP, Origins::SHOP);
}
void PopupCardKeepServerSceneData::SetAsFusionXpFromShop(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::FUSION_XP, Origins::SHOP);
}
void PopupCardKeepServerSceneData::SetAsDiceGainFromShop(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::DICE_GAIN, Origins::SHOP);
}

void PopupCardKeepServerSceneData::SetAsErrorWithMessage(InfosPopupCardKeep infos, ServerKey message) {
  infos.Situation = Situations::ERROR;
  infos.Origin = Origins::SHOP;
  infos.IsAnimateOnOpen = infos.IsAnimateOnClose = true;
  infos.ShowCardBackGround = false;
  infos.ErrorMessage = std::move(message);
  Infos = std::move(infos);
}

// ---- from a chest

void PopupCardKeepServerSceneData::SetAsNewCardFromEndFightChest(InfosPopupCardKeep infos) {
  infos.ShowFooter = false;
  SetAsCard(std::move(infos), Situations::NEW_CARD, Origins::CHEST_END_FIGHT);
}
void PopupCardKeepServerSceneData::SetAsLvlMaxCardFromEndFightChest(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::LEVEL_MAX_CARD, Origins::CHEST_END_FIGHT);
}
void PopupCardKeepServerSceneData::SetAsCardEvolutionFromEndFightChest(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::EVOLUTION, Origins::CHEST_END_FIGHT);
}
void PopupCardKeepServerSceneData::SetAsFusionLvlUpFromEndFightChest(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::FUSION_LEVEL_UP, Origins::CHEST_END_FIGHT);
}
void PopupCardKeepServerSceneData::SetAsFusionXpFromEndFightChest(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::FUSION_XP, Origins::CHEST_END_FIGHT);
}
void PopupCardKeepServerSceneData::SetAsDiceGainFromEndFightChest(InfosPopupCardKeep infos) {
  SetAsCard(std::move(infos), Situations::DICE_GAIN, Origins::CHEST_END_FIGHT);
}

void PopupCardKeepServerSceneData::SetSimpleCardInfo(const std::string& id) {
  engine::LogInfo("card " + id);
  InfosPopupCardKeep infos = Infos.value_or(InfosPopupCardKeep());
  infos.BaseCard = id;
  SetAsNewCardFromEndFightChest(std::move(infos));
}

// ---- the scenes around the reveal

void PopupCardKeepServerSceneData::SetSceneToCloseAfterDoorsClosed(system::scene::TypedScene& scene) {
  SceneToCloseAfterDoorsClosed = {&scene};
}

void PopupCardKeepServerSceneData::SetSceneToOpenAfter(system::scene::TypedScene& scene) {
  SceneToOpenAfter = {&scene};
}

void PopupCardKeepServerSceneData::SetSceneToCloseAndOpen(system::scene::TypedScene& scene) {
  SetSceneToCloseAfterDoorsClosed(scene);
  SetSceneToOpenAfter(scene);
}

void PopupCardKeepServerSceneData::ClearSceneToCloseAndOpen() {
  SceneToCloseAfterDoorsClosed.clear();
  SceneToOpenAfter.clear();
}

}  // namespace zolvek::ui::controller
