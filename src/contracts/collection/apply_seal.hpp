#pragma once
#include <string>

#include "data/player/seal_stock.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::popup::applySeal {

struct PopupApplySealInfos {
  std::string PlayerCardId;
  AshvarKradel::SealState NewSealApplied = AshvarKradel::SealState::NONE;  // the one that is proposed
};

struct PopupApplySealSceneParameter : controller::ServerSceneParameter {
  PopupApplySealInfos Infos;
};

}  // namespace zolvek::ui::popup::applySeal
