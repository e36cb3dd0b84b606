#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/names.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Banners {
struct BannerDescriptor;
}

namespace zolvek::ui::banner {

// A picture that does nothing. Its kinds lead to the shop, to a card or to a web page, or count time down.
class Banner {
 public:
  explicit Banner(std::string imageFileName) : _bannerImageFileName(std::move(imageFileName)) {}
  virtual ~Banner() = default;
  const std::string& ImageFileName() const { return _bannerImageFileName; }

  virtual void Act() {}
  virtual void FillAdditionnalText(engine::Text& text) const;
  virtual void RemoveSeconds(float) {}
  virtual bool CanBeDisplayed() const { return true; }

 private:
  std::string _bannerImageFileName;
};
using Banners = std::vector<std::unique_ptr<Banner>>;

struct BannerDescriptorToBannerTranslator {
  using OpenCard = engine::Callback<const std::string& /*cardIdentifier*/>;
  // Null for a kind that the client doesn't know.
  static std::unique_ptr<Banner> TranslateFrom(const AshvarKradel::Banners::BannerDescriptor& descriptor,
                                               OpenCard openCard);
};

}  // namespace zolvek::ui::banner
