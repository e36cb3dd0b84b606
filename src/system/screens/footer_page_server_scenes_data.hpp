#pragma once
#include "system/screens/scene_controller.hpp"

namespace zolvek::ui::controller {

enum class MenuPages { SHOP = 0, COLLECTION = 1, FIGHT = 2, SURVIVAL = 3, CLAN = 4 };

// Whoever leads to the main menu says here on which page it opens.
class FooterPageServerScenesData : public ServerSceneParameter {
 public:
  MenuPages Current = MenuPages::SHOP;
};

}  // namespace zolvek::ui::controller
