#pragma once
#include "data/player/local_player_account_service.hpp"
#include "engine/ui/text.hpp"
#include "skin/palette.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::ui::collection {

inline const AshvarKradel::Player::SealStock& StockOf(AshvarKradel::SealState seal) {
  return system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->GetPlayerSealsPerSealId(seal);
}

// How many the player holds: green when they make a seal.
inline void ShowFragments(engine::Text& label, AshvarKradel::SealState seal) {
  auto& stock = StockOf(seal);
  label.SetText(std::to_string(stock.PiecesAmount));
  label.SetColor(stock.NumberOfSealsAvailableToApply > 0 ? palette::kGreen : palette::kMist);
}

// Before a seal that costs no coins.
inline void AskToChangeSeal(engine::Callback<> onYes) {
  popup::Ask({"_CONFIRM_CHANGE_CADRE_AUTRE",
              "Etes vous sur de vouloir appliquer ce sceau sur votre personnage (si un autre sceau est déjà "
              "appliqué il sera perdu)"},
             std::move(onYes));
}

}  // namespace zolvek::ui::collection
