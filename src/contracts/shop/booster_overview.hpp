#pragma once
#include <cstdint>
#include <string>

#include "data/player/seal_stock.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::BoosterOverview {

// What it takes to offer a booster for sale.
struct BoosterInformations {
  std::string BoosterTitle;  // a text key
  int32_t Price = 0;
  bool IsPriceInHard = false;
  int32_t IdBooster = 0, Version = 0;
};

struct SealInfoOverview {
  AshvarKradel::SealState State = AshvarKradel::SealState::NONE;
  int32_t Amount = 0;  // of fragments
  ServerKey Title;
};

// One of the things that a booster can give.
struct BoosterInfo {
  enum class InfoType { CARD = 0, SEAL = 1 };
  InfoType Type = InfoType::CARD;
  std::string CardId;
  SealInfoOverview Seal;
};

}  // namespace zolvek::ui::BoosterOverview

namespace zolvek::controller {

// The booster whose contents are to be shown.
struct BoosterOverviewSceneParameter : ui::controller::ServerSceneParameter {
  int32_t BoosterId = -1;
  int32_t Version = 0;             // of its picture
  bool IsSurvivalBooster = false;  // it isn't for sale
};

}  // namespace zolvek::controller
