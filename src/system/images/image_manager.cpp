#include "system/images/image_manager.hpp"

#include <fnmatch.h>

#include "engine/base/log.hpp"
#include "engine/object/scene_object.hpp"
#include "engine/storage/files.hpp"
#include "extension/serialization/hashtable_extensions.hpp"
#include "system/images/cached_image_thread_loader.hpp"
#include "system/images/image_names.hpp"
#include "system/images/picture_files.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

static constexpr size_t kPixelsInFrame = 400'000;

static engine::Ref<ImageManager>& Single() {
  static engine::Ref<ImageManager> instance;
  return instance;
}

ImageManager* ImageManager::GetInstance() {
  return Single().get();
}

ImageManager::ImageManager() = default;
ImageManager::~ImageManager() = default;

void ImageManager::OnInitialize() {
  if (GetInstance() && GetInstance() != this) return engine::Destroy(this);
  Single() = this;
  if (!Owner()->Parent()) engine::KeepAlive(Owner());
  picturePath = engine::files::PersistentFolder() + "/" + LocalPictureRelativePath;
  ReadVersions();
}

void ImageManager::OnStart() {
  if (GetInstance() == this) zolvek::system::Register<ImageManager>(this);
}

CategoryImage& ImageManager::GetCategory(const std::string& categoryName) {
  return categories.try_emplace(categoryName, *this, categoryName).first->second;
}

std::shared_ptr<engine::Texture> ImageManager::GetImage(const std::string& categoryName,
                                                        const std::string& fileName, int version,
                                                        const std::string& customURL) {
  return GetCategory(categoryName).GetCachedImage(fileName, version, customURL)->GetImage();
}

void ImageManager::FreeCachedImage(const std::string& categoryName, const std::string& fileName) {
  GetCategory(categoryName).FreeCachedImage(fileName);
}

// ---- loads and their end

void ImageManager::Load(CachedImage* image) {
  imagesToLoadQueue.push_back(image);
  StartWaitingLoads();
}

void ImageManager::StartWaitingLoads() {
  while (!imagesToLoadQueue.empty() && int(_loaders.size()) < nbThreadsMax) {
    engine::Ref<CachedImage> image = std::move(imagesToLoadQueue.front());
    imagesToLoadQueue.pop_front();
    if (!image) continue;  // nobody wants it any more
    auto& loader = _loaders.emplace_back(std::make_unique<CachedImageThreadLoader>(this, image.get()));
    image->loader = loader.get();
    loader->start();
  }
}

bool ImageManager::HasRoomInFrame(const engine::Pixels& picture) {
  if (_pixelsInFrame >= kPixelsInFrame) return false;
  _pixelsInFrame += picture.data.size();
  return true;
}

void ImageManager::OnLateUpdate() {
  _pixelsInFrame = 0;
  if (!imagesToCheckGC.empty())
    for (auto& image : std::exchange(imagesToCheckGC, {}))
      if (image && image->GetReferencesCount() == 0) image->GetCategory().Destroy(image.get());
  std::erase_if(_loaders,
                [](auto& loader) { return loader->GetLoadingState() == ImageLoaderThreadSate::DONE; });
  StartWaitingLoads();
}

// ---- the disk

std::optional<std::string> ImageManager::GetLocalURL(const std::string& categoryName,
                                                     const std::string& fileName) const {
  auto path = image_names::SafePicturePath(categoryName, fileName);
  if (path) path = picturePath + "/LD/" + *path;
  return path;
}

bool ImageManager::IsImageStored(const std::string& categoryName, const std::string& fileName,
                                 const std::string& format) const {
  std::string name = image_names::WithEnding(fileName, format);
  return GetImageServerVersion(categoryName, name) == GetImageVersion(categoryName, name);
}

void ImageManager::DestroyImage(const std::string& categoryName, const std::string& fileName) {
  DeletePictureFiles(GetLocalURL(categoryName, ""), [fileName](const std::string& name) {
    return fnmatch(fileName.c_str(), name.c_str(), FNM_NOESCAPE) == 0;
  });
}

void ImageManager::ClearCacheBeforeTime(const std::string& categoryName, const std::string& fileName,
                                        engine::DateTime resetAfterDate, engine::DateTime serverTime) {
  bool isNew = resetAfterDate >= versionManager.GetResetVersionTimestamp(categoryName, fileName);
  if (!isNew || serverTime < resetAfterDate) return;
  engine::LogWarning("Reset the cache for : " + categoryName + "/" + fileName);
  CategoryImage& category = GetCategory(categoryName);
  if (fileName == ALL_FILES_FILENAME) {
    versionManager.ResetCategoryVersion(categoryName);
    category.ClearAllCachedImages();
    category.ClearCache();
  } else {
    versionManager.ResetImageVersion(categoryName, fileName);
    category.ClearCachedImage(fileName);
  }
  versionManager.SetImageResetHistory(categoryName, fileName, serverTime);
  WriteVersions();
}

// ---- what the server has

int ImageManager::GetImageServerVersion(const std::string& categoryName, const std::string& fileName) const {
  auto known = versionByImageFromServer.find(categoryName + "/" + fileName);
  return known == versionByImageFromServer.end() ? 1 : known->second;
}

void ImageManager::SetImageServerVersion(const std::string& categoryName, const std::string& fileName,
                                         int version) {
  versionByImageFromServer[categoryName + "/" + fileName] = version;
}

void ImageManager::LoadServerVersion(const engine::Value& datas) {
  engine::LogInfo("[ImageManager] LoadServerVersion");
  for (const engine::Value& entry : datas.AsList()) {
    const engine::ValueTable& picture = entry.AsTable();
    SetImageServerVersion(HashtableExtensions::getString(picture, "category").value_or(""),
                          HashtableExtensions::getString(picture, "name").value_or(""),
                          HashtableExtensions::getInt(picture, "version"));
  }
}

void ImageManager::DownloadImage(const std::string& categoryName, const std::string& fileName, int version,
                                 const std::string& format, const std::string& customURL) {
  if (!IsImageStored(categoryName, fileName, format))
    preDownloadingQueue.push_back(GetCategory(categoryName).GetCachedImage(fileName, version, customURL));
}

bool ImageManager::IsDownloadingFinished() {
  while (!preDownloadingQueue.empty()) {
    engine::Ref<CachedImage> image = preDownloadingQueue.front();
    if (image && image->IsLoading()) return false;
    if (image) image->Free();
    preDownloadingQueue.pop_front();
  }
  return true;
}

void RegisterImages(zolvek::system::scene::Registration& registration) {
  registration.Service<ImageManager>();
}
