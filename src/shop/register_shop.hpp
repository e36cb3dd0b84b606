#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Shop {

void RegisterShopServices(zolvek::system::scene::Registration& registration);  // without the screens
void RegisterShop(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Shop
