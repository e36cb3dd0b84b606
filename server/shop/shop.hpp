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

// The table of that "id" in a list. Throws when there is none, which refuses the call.
ValueTable& WithId(const Value& list, int32_t id);
int32_t ShopSetting(const World& world, const char* name);

// A success that tells what the player has now.
ValueTable WithBalances(const ValueTable& player);
ValueTable WithBalancesAndCards(const ValueTable& player);

inline constexpr const char* kTooPoor = "_SHOP_TOO_POOR";

}  // namespace server
