#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddPeriods(Features& features);
void AddLeagues(Features& features);
void AddLeagueMoves(Features& features);
void AddSurvival(Features& features);
void AddHistory(Features& features);
void AddDailyGift(Features& features);
void AddModesPictures(Features& features);

}  // namespace server
