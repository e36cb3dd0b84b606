/*
 * Keeps one remote picture, first as loaded pixels and then as a texture. StartLoadRequest fetches
 * it and EndLoad stores the pixels; the next GetImage turns them into the texture that later calls
 * return. Free and Clear only change the count of users and leave the release to the manager.
 */
#include "system/images/cached_image.hpp"

#include "engine/base/log.hpp"
#include "engine/storage/files.hpp"
#include "system/images/cached_image_thread_loader.hpp"
#include "system/images/image_manager.hpp"
#include "system/images/image_utils.hpp"

CachedImage::CachedImage(CategoryImage& category, std::string fileName, int version, std::string customURL)
    : category(category), fileName(std::move(fileName)), version(version), customURL(std::move(customURL)) {}

CachedImage::~CachedImage() {
  if (loader) loader->Abort();
  if (image) image->DestroyNow();
}

std::string CachedImage::GetNetworkURL() const {
  if (customURL.empty()) return category.GetNetworkURL() + "/" + fileName;
  // A custom address gets the category's name as a folder: category "a" and file "b.png" give
  // customURL + "/a/b.png".
  return customURL + "/" + category.GetCategoryName() + "/" + fileName;
}

std::optional<std::string> CachedImage::GetLocalURL() const {
  return category.GetManager().GetLocalURL(category.GetCategoryName(), fileName);
}

void CachedImage::EndLoad(std::shared_ptr<engine::Pixels> picture) {
  rawImage = std::move(picture);
  loadInProgress = false;
}

std::shared_ptr<engine::Texture> CachedImage::GetImage() {
  if (rawImage) image = std::make_shared<engine::Texture>(GetNetworkURL(), std::move(*rawImage));
  // The pixels were moved out above; if they stayed set, the next call would replace the texture
  // with one made from what is left.
  rawImage.reset();
  if (!image) engine::LogError("image is null !");
  return image;
}

std::shared_ptr<engine::Texture> CachedImage::GetImageReadable() {
  auto source = GetImage();
  if (!source) return nullptr;
  return std::make_shared<engine::Texture>(GetNetworkURL() + "_readable", source->GetPixels());
}

void CachedImage::Trim() {
  if (auto source = GetImage()) image = ImageUtils::CreateTrimed(*source);
}

engine::Routine CachedImage::StartLoadRequest() {
  auto request = CachedImageThreadLoader::SendRequest(GetNetworkURL(), false);
  co_await request;
  EndLoad(CachedImageThreadLoader::PictureOf(*request));
  // Recorded only on success, so a failed load doesn't pass for the new version.
  if (rawImage) category.GetManager().SetImageVersion(category.GetCategoryName(), fileName, version);
}

bool CachedImage::ForceSave(const std::string& datas) {
  auto path = GetLocalURL();
  return path && engine::files::Replace(*path, datas);
}

void CachedImage::Free() {
  // The check keeps a surplus call from taking the count below zero.
  if (refCounts > 0) --refCounts;
  category.GetManager().FreeUnusedLater(this);
}

void CachedImage::Clear() {
  refCounts = 0;
  category.GetManager().FreeUnusedLater(this);
}
