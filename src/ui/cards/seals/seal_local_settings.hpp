#pragma once
#include <memory>

#include "data/player/seal_stock.hpp"
#include "engine/names.hpp"
#include "engine/object/asset.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::datas {

// What each seal is called and looks like. One that this client doesn't know looks like none.
class SealLocalSettings : public engine::Asset {
 public:
  using SealState = AshvarKradel::SealState;
  using Picture = std::shared_ptr<engine::Sprite>;

  ServerKey GetSealServerKey(SealState seal) const;
  Picture GetSealLevel(SealState seal) const;  // the badge behind a card's level; null for NONE
  Picture GetCircleSeal(SealState seal) const;
  Picture GetCircleSealBackground(SealState seal) const;  // with a rim and a glow
  std::string GetCircleSealLabel(SealState seal) const;   // the circle within a text
};

}  // namespace zolvek::ui::datas
