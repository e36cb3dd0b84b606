#pragma once
#include <deque>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/object/component.hpp"
#include "system/images/category_image.hpp"
#include "system/images/image_version_manager.hpp"
#include "system/names.hpp"
#include "system/registry/service.hpp"

// The remote pictures: each is loaded once, from the disk or from the picture server, and shared by all who
// show it. A picture has a category, which is a folder of the server, a file name and a version.
class ImageManager : public engine::Component, public AshvarKradel::IService {
 public:
  static constexpr const char* ALL_FILES_FILENAME = "*";  // in a reset: the whole category
  static ImageManager* GetInstance();                     // null before it is initialised

  // ---- set by the scene
  std::string LocalPictureRelativePath = "pictures";  // below the persistent folder
  bool autoTrim = false;                              // cuts transparent borders off every picture

  ImageManager();
  ~ImageManager() override;
  void OnInitialize() override;
  void OnStart() override;
  void OnLateUpdate() override;  // pictures that nobody holds any more end here

  CategoryImage& GetCategory(const std::string& categoryName);
  int GetCategoryCount() const { return int(categories.size()); }
  // Takes a reference that FreeCachedImage gives back.
  std::shared_ptr<engine::Texture> GetImage(const std::string& categoryName, const std::string& fileName,
                                            int version, const std::string& customURL = {});
  void FreeCachedImage(const std::string& categoryName, const std::string& fileName);

  // What is on the disk.
  std::optional<std::string> GetLocalURL(const std::string& categoryName, const std::string& fileName) const;
  int GetImageVersion(const std::string& categoryName, const std::string& fileName) const {
    return versionManager.GetImageVersion(categoryName, fileName);
  }
  void SetImageVersion(const std::string& categoryName, const std::string& fileName, int newVersion) {
    versionManager.SetImageVersion(categoryName, fileName, newVersion);
  }
  void ReadVersions() { versionManager.ReadVersions(); }
  void WriteVersions() { versionManager.WriteVersions(); }
  bool IsImageStored(const std::string& categoryName, const std::string& fileName,
                     const std::string& format) const;                              // in the server's version
  void DestroyImage(const std::string& categoryName, const std::string& fileName);  // or a pattern: "12*"

  // What the server has, where it has told; else 1.
  int GetImageServerVersion(const std::string& categoryName, const std::string& fileName) const;
  void SetImageServerVersion(const std::string& categoryName, const std::string& fileName, int version);
  void LoadServerVersion(const engine::Value& datas);

  // Loads a picture before somebody shows it.
  void DownloadImage(const std::string& categoryName, const std::string& fileName, int version,
                     const std::string& format, const std::string& customURL = {});
  bool IsDownloadingFinished();

  // The server's order to forget what is older than a date. Each is carried out once, when its time has come.
  void ClearCacheBeforeTime(const std::string& categoryName, const std::string& fileName,
                            engine::DateTime resetAfterDate, engine::DateTime serverTime);

  int GetMaxThreads() const { return nbThreadsMax; }
  void SetMaxThreads(int maxThreadsCount) { nbThreadsMax = std::max(0, maxThreadsCount); }

  // ---- for the pictures
  void Load(CachedImage* image);  // at once, or when its turn has come
  // Only so much reaches the graphics card in one frame, that none takes long.
  bool HasRoomInFrame(const engine::Pixels& picture);
  void FreeUnusedLater(CachedImage* image) { imagesToCheckGC.push_back(image); }

 private:
  void StartWaitingLoads();

  std::unordered_map<std::string, CategoryImage> categories;
  ImageVersionManager versionManager;
  std::map<std::string, int> versionByImageFromServer;  // by "category/file"
  std::string picturePath;
  int nbThreadsMax = 8;
  size_t _pixelsInFrame = 0;
  std::vector<std::unique_ptr<CachedImageThreadLoader>> _loaders;  // one for each load under way
  std::deque<engine::Ref<CachedImage>> imagesToLoadQueue, preDownloadingQueue;
  std::vector<engine::Ref<CachedImage>> imagesToCheckGC;
};

void RegisterImages(zolvek::system::scene::Registration& registration);
