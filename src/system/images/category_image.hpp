#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "system/images/cached_image.hpp"
#include "system/names.hpp"

// The pictures of one folder of the picture server.
class CategoryImage {
 public:
  CategoryImage(ImageManager& manager, std::string categoryName)
      : _manager(manager), categoryName(std::move(categoryName)) {}

  ImageManager& GetManager() const { return _manager; }
  const std::string& GetCategoryName() const { return categoryName; }
  std::string GetNetworkURL() const;
  std::optional<std::string> GetLocalURL() const;  // nothing for a name that may not be on the disk

  // Takes a reference to that version or a higher one; starts to load it when it isn't in memory.
  CachedImage* GetCachedImage(const std::string& fileName, int version, const std::string& customURL = {});
  void FreeCachedImage(const std::string& fileName);
  // The next request loads it anew; who shows it keeps it.
  void RemoveCachedImage(const std::string& fileName);
  // Takes it away from all who show it.
  void ClearCachedImage(const std::string& fileName);
  void ClearAllCachedImages();
  void Destroy(const CachedImage* image);

  // Of the files on the disk, beside the main thread.
  void ClearCache() { CleanCache({}); }
  void CleanCache(const std::vector<std::string>& whiteList);  // those stay

 private:
  ImageManager& _manager;
  std::string categoryName;
  std::unordered_map<std::string, std::unique_ptr<CachedImage>> images;
  std::vector<std::unique_ptr<CachedImage>> _removed;  // and not yet given back
};
