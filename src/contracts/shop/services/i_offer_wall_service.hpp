#pragma once

namespace AshvarKradel::Shop {

// A page of advertisers' offers, by which the player earns hard currency.
struct IOfferWallService {
  virtual ~IOfferWallService() = default;
  virtual void ShowWallPlacement() = 0;  // now, or as soon as it has content
};

}  // namespace AshvarKradel::Shop
