#include "system/images/category_image.hpp"

#include <algorithm>

#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/images/image_manager.hpp"
#include "system/images/picture_files.hpp"
#include "system/registry/registry.hpp"

std::string CategoryImage::GetNetworkURL() const {
  return zolvek::system::Get<GameProfileSetup>()->Profile().url_root_image + "/LD/" + categoryName;
}

std::optional<std::string> CategoryImage::GetLocalURL() const {
  return _manager.GetLocalURL(categoryName, "");
}

CachedImage* CategoryImage::GetCachedImage(const std::string& fileName, int version,
                                           const std::string& customURL) {
  auto held = images.find(fileName);
  if (held != images.end() && held->second->GetVersion() >= version) {
    held->second->InternalIncrementReferences();
    return held->second.get();
  }
  RemoveCachedImage(fileName);
  int serverVersion = _manager.GetImageServerVersion(categoryName, fileName);
  auto& image = images[fileName];
  image =
      std::make_unique<CachedImage>(*this, fileName, serverVersion > 1 ? serverVersion : version, customURL);
  _manager.Load(image.get());
  return image.get();
}

void CategoryImage::FreeCachedImage(const std::string& fileName) {
  if (auto held = images.find(fileName); held != images.end()) held->second->Free();
}

void CategoryImage::RemoveCachedImage(const std::string& fileName) {
  if (auto held = images.extract(fileName)) _removed.push_back(std::move(held.mapped()));
}

void CategoryImage::ClearCachedImage(const std::string& fileName) {
  auto held = images.find(fileName);
  if (held == images.end()) return;
  held->second->Clear();
  RemoveCachedImage(fileName);
}

void CategoryImage::ClearAllCachedImages() {
  while (!images.empty()) ClearCachedImage(std::string(images.begin()->first));
}

void CategoryImage::Destroy(const CachedImage* image) {
  auto held = images.find(image->GetFilename());
  if (held != images.end() && held->second.get() == image)
    images.erase(held);
  else
    std::erase_if(_removed, [&](auto& removed) { return removed.get() == image; });
}

void CategoryImage::CleanCache(const std::vector<std::string>& whiteList) {
  DeletePictureFiles(GetLocalURL(), [whiteList](const std::string& name) {
    return std::ranges::find(whiteList, name) == whiteList.end();
  });
}
