#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddAccountPages(Features& features);
void AddBigReplies(Features& features);
void AddLoginCalls(Features& features);
void AddNotificationCalls(Features& features);
void AddPlayerCalls(Features& features);

}  // namespace server
