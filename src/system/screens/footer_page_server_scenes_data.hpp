/*
 * Numbers the five footer tabs and holds the caption and notification count of each tab's button.
 * It travels as a scene parameter, together with the tab on which the main menu opens.
 */
#pragma once
#include <array>

#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::controller {

// The values are places in the footer and decide the sliding side: coming from SHOP (0), FIGHT (2)
// enters from the right.
enum class MenuPages { SHOP = 0, COLLECTION = 1, FIGHT = 2, SURVIVAL = 3, CLAN = 4 };

struct ButtonFooterSettings {
  ServerKey NameButton;
  int32_t NotificationAmount = 0;
};

// Whoever leads to the main menu says here on which page it opens.
class FooterPageServerScenesData : public ServerSceneParameter {
 public:
  MenuPages Current = MenuPages::SHOP;
  // In the order of MenuPages, so that FIGHT (2) finds "Combat". The counts start at 0.
  std::array<ButtonFooterSettings, 5> FooterButtons{{{{"_TAB_SHOP", "Boutique"}},
                                                     {{"_TAB_CARDS", "Cartes"}},
                                                     {{"_TAB_FIGHT", "Combat"}},
                                                     {{"_TAB_SURVIVAL", "Survie"}},
                                                     {{"_TAB_CLAN", "Clan"}}}};
};

}  // namespace zolvek::ui::controller
