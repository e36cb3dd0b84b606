#pragma once
#include <memory>

#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "system/text/dynamic_server_key.hpp"

namespace zolvek::ui::card {
struct CardInfo;
}

// What the reveal says about a reward, and offers to do with it.
namespace zolvek::ui::popupCardKeep {

enum class Choice { Accept, Sell, Reroll, ConvertToXp, Continue };

struct MainChoice {
  Choice choice;
  ServerKey label;
};

ServerKey HeadlineOf(const InfosPopupCardKeep& infos);
std::optional<popup::DynamicServerKey> SpecialTextOf(const InfosPopupCardKeep& infos);
std::optional<MainChoice> MainChoiceOf(const InfosPopupCardKeep& infos);  // none: it can only be sold
MainChoice ContinueChoice();

std::shared_ptr<card::CardInfo> WonCard(const std::string& cardId);  // a copy; throws for an unknown one

}  // namespace zolvek::ui::popupCardKeep
