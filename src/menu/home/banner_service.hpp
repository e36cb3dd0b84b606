#pragma once
#include <vector>

#include "contracts/modes/time_range.hpp"
#include "data/service.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Banners {

enum class BannerType { UNKNOWN = 0, BASIC = 1, BOOSTER = 2, CARD = 3, INTERNAL_CALL = 4, URL = 5 };

struct BannerDescriptor {
  std::string ImageFileName;
  std::string AdditionalParameters;  // an address, or a card's id
  BannerType Type = BannerType::UNKNOWN;
  bool IsTimeDependant = false;
  TimeRange TimeChrono;
  engine::DateTime CurrentTime;  // the server's, when it told of the banner
};

// What the server advertises on the home page, as of the menu's latest reply.
struct IBannerService {
  virtual ~IBannerService() = default;
  virtual const std::vector<BannerDescriptor>& AllBanners() const = 0;
  virtual engine::Event<const std::vector<BannerDescriptor>&>& OnBannersLoaded() = 0;
};

class BannerService : public Service<BannerService, IBannerService> {
 public:
  const std::vector<BannerDescriptor>& AllBanners() const override { return _allBanners; }
  engine::Event<const std::vector<BannerDescriptor>&>& OnBannersLoaded() override { return _onBannersLoaded; }

 private:
  void OnDataReceived(const Contents::GetDataResponseData&) override { _allBanners.clear(); }
  void OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData& reply) override;

  std::vector<BannerDescriptor> _allBanners;
  engine::Event<const std::vector<BannerDescriptor>&> _onBannersLoaded;
};

}  // namespace AshvarKradel::Banners
