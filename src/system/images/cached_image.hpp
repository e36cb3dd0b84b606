#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/render/texture.hpp"
#include "engine/routine/routine.hpp"

class CachedImageThreadLoader;
class CategoryImage;

// One picture in memory, shared by all who show it. Each of them holds one reference; once nobody does, the
// picture ends with the frame.
class CachedImage : public engine::Object {
 public:
  CachedImage(CategoryImage& category, std::string fileName, int version, std::string customURL);
  ~CachedImage() override;

  CategoryImage& GetCategory() const { return category; }
  const std::string& GetFilename() const { return fileName; }
  int GetVersion() const { return version; }
  std::string GetNetworkURL() const;
  std::optional<std::string> GetLocalURL() const;  // nothing for a name that may not be on the disk

  bool IsLoading() const { return loadInProgress; }
  bool IsLoaded() const { return !loadInProgress && (image || rawImage); }
  std::shared_ptr<engine::Texture> GetImage();          // null, with an error in the log, while there is none
  std::shared_ptr<engine::Texture> GetImageReadable();  // a copy
  void Trim();

  // Both go past the queue of loads.
  engine::Routine StartLoadRequest();        // downloads it and notes its version, but stores nothing
  bool ForceSave(const std::string& datas);  // as its file; false when that can't be written

  void InternalIncrementReferences() { ++refCounts; }
  void Free();   // gives one reference back
  void Clear();  // takes all of them back: whoever still shows the picture loses it
  int GetReferencesCount() const { return refCounts; }

  // ---- for the loader
  engine::Ref<CachedImageThreadLoader> loader;
  void EndLoad(std::shared_ptr<engine::Pixels> picture);  // null: it has failed

 private:
  CategoryImage& category;
  std::string fileName;
  int version;
  std::string customURL;  // the root of its address, when it isn't on the picture server
  int refCounts = 1;
  bool loadInProgress = true;
  std::shared_ptr<engine::Pixels> rawImage;  // until it is asked for
  std::shared_ptr<engine::Texture> image;
};
