#pragma once
#include "system/scene/typed_scene.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/cards/big_card_info.hpp"

namespace zolvek::controller {

inline system::scene::TypedScene& BigCardScene() {
  return system::scene::SceneAt("card/zoom");
}

}  // namespace zolvek::controller

namespace zolvek::ui::popup::BigCard {

struct BigCardSceneParameter : controller::ServerSceneParameter {
  std::shared_ptr<BigCardInfo> Infos;
};

// Fills the parameter and opens the zoomed card; nothing happens for a card that the catalogue doesn't know.
void ZoomCard(std::shared_ptr<BigCardInfo> infos);
void ZoomCard(const std::string& id, bool isPlayerCardId);  // one of the player's
void ZoomCatalogueCard(const std::string& cardId);          // nobody's
void ZoomOwnCard(const std::string& playerCardId);          // with its experience

}  // namespace zolvek::ui::popup::BigCard
