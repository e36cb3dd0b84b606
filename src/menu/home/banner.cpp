#include "menu/home/banner.hpp"

#include "data/time/time_text_formatter.hpp"
#include "engine/platform/platform.hpp"
#include "engine/ui/text.hpp"
#include "menu/home/banner_service.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/menu_messages.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::banner {

using AshvarKradel::Banners::BannerDescriptor;
using AshvarKradel::Banners::BannerType;
using OpenCard = BannerDescriptorToBannerTranslator::OpenCard;

void Banner::FillAdditionnalText(engine::Text& text) const {
  text.SetText("");
}

namespace {

class BoosterBanner final : public Banner {
 public:
  using Banner::Banner;
  void Act() override {
    system::Get<system::MessageHub>()->Publish(
        controller::FooterPageOpenerMessage{controller::MenuPages::SHOP});
  }
};

// For a card that the player lacks.
class CardBanner final : public Banner {
 public:
  CardBanner(const BannerDescriptor& descriptor, OpenCard openCard)
      : Banner(descriptor.ImageFileName),
        _cardIdentifier(descriptor.AdditionalParameters),
        _openCard(openCard) {}
  void Act() override { _openCard(_cardIdentifier); }
  bool CanBeDisplayed() const override {
    auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfos(_cardIdentifier);
    return card && !card->IsCardOwned;
  }

 private:
  std::string _cardIdentifier;
  OpenCard _openCard;
};

class URLBanner final : public Banner {
 public:
  explicit URLBanner(const BannerDescriptor& descriptor)
      : Banner(descriptor.ImageFileName), _webPageUrl(descriptor.AdditionalParameters) {}
  void Act() override { engine::Platform::Current().OpenAddress(_webPageUrl); }

 private:
  std::string _webPageUrl;
};

// Any other kind, with the time that is left of it.
class TimedBanner final : public Banner {
 public:
  TimedBanner(const BannerDescriptor& descriptor, std::unique_ptr<Banner> banner)
      : Banner(banner->ImageFileName()),
        _timeRange(descriptor.TimeChrono),
        _currentTime(descriptor.CurrentTime),
        _banner(std::move(banner)) {}
  void Act() override { _banner->Act(); }
  void RemoveSeconds(float seconds) override { _currentTime = _currentTime.AddSeconds(seconds); }
  bool CanBeDisplayed() const override { return _banner->CanBeDisplayed(); }
  void FillAdditionnalText(engine::Text& text) const override {
    double progress = _timeRange.ProgressIn01Percent(_currentTime);
    engine::TimeSpan left = _timeRange.End - _currentTime;  // days as in the season's time above it
    text.SetText(left.Days() < 1 ? _chronoFormatter.FormatTimeSpanAbridged(left)
                                 : _chronoFormatter.FormatTimeSpan(left));
    text.SetColor(engine::Rgb(progress > 0.66 ? 0xD10F10 : progress > 0.33 ? 0x00FF00 : 0xFFC502));
  }

 private:
  AshvarKradel::TimeRange _timeRange;
  engine::DateTime _currentTime;
  std::unique_ptr<Banner> _banner;
  time::ChronoTextFormatter _chronoFormatter;
};

}  // namespace

static std::unique_ptr<Banner> BannerOfKind(const BannerDescriptor& descriptor, OpenCard openCard) {
  switch (descriptor.Type) {
    case BannerType::BASIC:
    case BannerType::INTERNAL_CALL:
      return std::make_unique<Banner>(descriptor.ImageFileName);
    case BannerType::BOOSTER:
      return std::make_unique<BoosterBanner>(descriptor.ImageFileName);
    case BannerType::CARD:
      return std::make_unique<CardBanner>(descriptor, openCard);
    case BannerType::URL:
      return std::make_unique<URLBanner>(descriptor);
    default:
      return nullptr;
  }
}

std::unique_ptr<Banner> BannerDescriptorToBannerTranslator::TranslateFrom(const BannerDescriptor& descriptor,
                                                                          OpenCard openCard) {
  auto banner = BannerOfKind(descriptor, openCard);
  if (banner && descriptor.IsTimeDependant)
    return std::make_unique<TimedBanner>(descriptor, std::move(banner));
  return banner;
}

}  // namespace zolvek::ui::banner
