#include "ui/shared/booster_picture.hpp"

#include "contracts/shop/services/i_booster_service.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui {

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId, int32_t version) {
  picture.SetImage("boosters", std::to_string(boosterId), version);
}

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId) {
  auto boosters = system::Find<AshvarKradel::Contents::IBoosterService>();
  ShowBoosterPicture(picture, boosterId, boosters ? boosters->RetrieveBoosterVersion(boosterId) : 1);
}

}  // namespace zolvek::ui
