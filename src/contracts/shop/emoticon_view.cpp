/*
 * Copies an emote into the form that menus show. The name of its currency is reduced to a flag,
 * and any name but the hard currency's counts as not hard.
 */
#include "contracts/shop/emoticon_view.hpp"

#include "data/player/price.hpp"

namespace zolvek::ui::emoticon {

EmoticonView EmoticonView::Of(const AshvarKradel::Contents::EmoteData& emote) {
  return {.Index = emote.Id,
          .Price = {emote.Price, emote.Currency == AshvarKradel::currency::Currency::HARD_CURRENCY_NAME},
          .IsEnable = emote.Active,
          .HasBeenBought = emote.Owned,
          .IconUrl = emote.ImageUrl,
          .IconVersion = emote.Version};
}

}  // namespace zolvek::ui::emoticon
