#include "menu/home/banner_service.hpp"

#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"

namespace AshvarKradel::Banners {

using MenuReply = Data::RetrieveMainMenuPlayerDataResponseData;

static BannerDescriptor CreateBanner(const MenuReply::BannerData& data) {
  using enum MenuReply::CallbackType;
  switch (data.CallbackType) {
    case NONE:
      return {data.ImageFileName, "", BannerType::BASIC};
    case URL:
    case WEBVIEW:
      return {data.ImageFileName, data.Parameter, BannerType::URL};
    case SHOW_CARD:
    case SHOW_CARD_WITH_BUTTON:
      return {data.ImageFileName, data.Parameter, BannerType::CARD};
    case INTERNAL_CALL:
      if (data.Parameter.find("Boutique") != std::string::npos)
        return {data.ImageFileName, "", BannerType::BOOSTER};
      return {data.ImageFileName, data.Parameter, BannerType::BASIC};
  }
  return {data.ImageFileName};
}

static void FillAllBannersFromBannerDataArray(const std::vector<MenuReply::BannerData>& records,
                                              std::vector<BannerDescriptor>& banners) {
  for (const MenuReply::BannerData& data : records) {
    if (!data.IsActive && !data.ShouldShowToAdmin) continue;
    BannerDescriptor& banner = banners.emplace_back(CreateBanner(data));
    if (!data.ShouldShowCountdown) continue;
    banner.IsTimeDependant = true;
    banner.TimeChrono = {data.BeginDate, data.EndDate};
    banner.CurrentTime = data.ServerNowDate;
  }
}

void BannerService::OnMainMenuDataReceived(MenuReply& reply) {
  _allBanners.clear();
  FillAllBannersFromBannerDataArray(reply.BannersShop, _allBanners);
  FillAllBannersFromBannerDataArray(reply.BannersLink, _allBanners);
  _onBannersLoaded(_allBanners);
}

}  // namespace AshvarKradel::Banners
