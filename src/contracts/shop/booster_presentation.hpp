#pragma once
#include <memory>

#include "contracts/shop/booster_overview.hpp"
#include "engine/names.hpp"

namespace zolvek::ui::popup::boosterPresentation {

// A booster as it was when its tile was tapped.
struct InfosBoosterPresentationShop {
  std::string Title, ContentText;  // text keys
  bool IsRefreshing = false;       // it is sold in periods
  bool IsEnding = false;           // it leaves the shop
  bool HasLimitedBuyableCopies = false;
  int32_t CopiesBought = 0, MaxBuyableCopies = 0;  // in this period
  double SecondsBeforeRefrehOrEnd = 0;
  std::shared_ptr<engine::Sprite> BoosterIcon;
  bool CanBeChecked = false;  // what is inside can be looked at
  BoosterOverview::BoosterInformations BoosterInformations;
};

}  // namespace zolvek::ui::popup::boosterPresentation

namespace zolvek::ui::controller {

struct BoosterPresentationShopPopupServerSceneParameter : ServerSceneParameter {
  popup::boosterPresentation::InfosBoosterPresentationShop Infos;
};

}  // namespace zolvek::ui::controller
