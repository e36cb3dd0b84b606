#pragma once
#include <cstdint>

class AsyncSprite;

namespace zolvek::ui {

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId, int32_t version);
void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId);  // in the version that the shop knows

}  // namespace zolvek::ui
