#pragma once
#include "data/player/price.hpp"

namespace zolvek::ui {

// The test before every purchase. A player who is short of Vorn is told so; one who is short of coins is
// offered some.
//   if (!CanAfford({Currencies::HARD, price})) return;
[[nodiscard]] bool CanAfford(AshvarKradel::Price price);

void TellNotEnoughVorn();
void OfferCoins();  // opens the exchange

}  // namespace zolvek::ui
