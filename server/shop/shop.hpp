#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddBoosterPictures(Features& features);
void AddBoosters(Features& features);
void AddChests(Features& features);
void AddEmotePictures(Features& features);
void AddEmotes(Features& features);
void AddItemCalls(Features& features);
void AddOpenings(Features& features);
void AddPacks(Features& features);
void AddPrizes(Features& features);
void AddPurchases(Features& features);
void AddShopPictures(Features& features);

// A success that tells what the player has now.
ValueTable WithBalancesAndCards(const ValueTable& player);

inline constexpr const char* kTooPoor = "_SHOP_TOO_POOR";

}  // namespace server
