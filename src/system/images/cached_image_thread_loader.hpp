#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/names.hpp"
#include "engine/net/http.hpp"
#include "extension/threading/zk_async_task.hpp"
#include "system/names.hpp"

class CachedImage;

enum class ImageLoaderThreadSate {
  LOAD_FROM_DISK = 0,
  LOAD_FROM_DISK_FINISHED = 1,
  LOAD_FROM_WEB = 2,
  LOAD_FROM_WEB_FINISHED = 3,  // and being stored
  DONE = 4
};

// Loads one picture: from the disk when the right version is there, else from the server, and then stores it.
// It ends in every case. All that takes time happens on worker threads.
class CachedImageThreadLoader : public ZKAsyncTask {
 public:
  CachedImageThreadLoader(ImageManager* executor, CachedImage* imageLoader);
  ~CachedImageThreadLoader() override;
  ImageLoaderThreadSate GetLoadingState() const { return currentLoadingState; }

  ThreadWork AsyncThread() override;
  engine::Routine OnMainThread() override;
  void OnAbort() override;

  static std::shared_ptr<engine::HttpTransfer> SendRequest(const std::string& url, bool trim);
  static std::shared_ptr<engine::Pixels> PictureOf(
      const engine::HttpTransfer& request);  // null: it brought none

 private:
  std::shared_ptr<engine::WorkerTask> StoreImageInHardDisk(std::string rawImage);

  engine::Ref<ImageManager> _manager;
  engine::Ref<CachedImage> cachedImage;  // nobody may want it any more; then its file is still of use
  std::string _category, _fileName, _networkURL;
  std::optional<std::string> _localURL;
  int _version;
  std::shared_ptr<engine::Pixels> imageDataFromDisk;  // the worker's, until it has ended
  ImageLoaderThreadSate currentLoadingState = ImageLoaderThreadSate::LOAD_FROM_DISK;
};
