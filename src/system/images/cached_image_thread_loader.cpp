#include "system/images/cached_image_thread_loader.hpp"

#include "engine/base/log.hpp"
#include "engine/storage/files.hpp"
#include "system/images/image_manager.hpp"
#include "system/images/image_utils.hpp"

using engine::Pixels;
using enum ImageLoaderThreadSate;

static constexpr double kLongestDownload = 60;  // seconds

CachedImageThreadLoader::CachedImageThreadLoader(ImageManager* executor, CachedImage* imageLoader)
    : ZKAsyncTask(executor),
      _manager(executor),
      cachedImage(imageLoader),
      _category(imageLoader->GetCategory().GetCategoryName()),
      _fileName(imageLoader->GetFilename()),
      _networkURL(imageLoader->GetNetworkURL()),
      _localURL(imageLoader->GetLocalURL()),
      _version(imageLoader->GetVersion()),
      imageDataFromDisk(std::make_shared<std::optional<Pixels>>()) {}

CachedImageThreadLoader::~CachedImageThreadLoader() = default;

static std::optional<Pixels> Decode(const std::string& bytes, bool trim) {
  auto picture = engine::DecodePicture(bytes);
  if (picture && trim) picture = ImageUtils::Trimmed(*picture);
  return picture;
}

ThreadWork CachedImageThreadLoader::AsyncThread() {
  if (!_localURL || _manager->GetImageVersion(_category, _fileName) < _version)
    return [](const engine::StopFlag&) {};
  return [path = *_localURL, found = imageDataFromDisk, trim = _manager->autoTrim,
          name = "category=" + _category + " ID=" + _fileName](const engine::StopFlag&) {
    auto bytes = engine::files::Read(path);
    if (bytes) *found = Decode(*bytes, trim);
    if (!*found)
      engine::LogError("Image version found but no file exist !, force downloading | " + name +
                       " | Error was : " + (bytes ? "it is no picture" : "it can't be read"));
  };
}

engine::Routine CachedImageThreadLoader::OnMainThread() {
  while (GetState() == AsyncTaskState::RUNNING) co_await engine::NextFrame();
  currentLoadingState = LOAD_FROM_DISK_FINISHED;
  std::optional<Pixels> picture = std::move(*imageDataFromDisk);

  if (!picture) {
    currentLoadingState = LOAD_FROM_WEB;
    engine::HttpRequest request{.url = _networkURL, .timeout = kLongestDownload};
    request.read = [trim = _manager->autoTrim](const std::string& body) -> std::shared_ptr<void> {
      auto decoded = Decode(body, trim);
      return decoded ? std::make_shared<Pixels>(std::move(*decoded)) : nullptr;
    };
    pictureRequest = engine::http::Send(std::move(request));
    while (!pictureRequest->IsDone()) co_await engine::NextFrame();
    currentLoadingState = LOAD_FROM_WEB_FINISHED;
    if (pictureRequest->Status() == 200 && pictureRequest->Read())
      picture = std::move(*std::static_pointer_cast<Pixels>(pictureRequest->Read()));
  }

  bool isNew = picture && pictureRequest;
  if (cachedImage) cachedImage->EndLoad(std::move(picture));
  if (isNew && _localURL) {
    auto stored = StoreImageInHardDisk(pictureRequest->Body());
    while (!stored->IsDone()) co_await engine::NextFrame();
  }
  currentLoadingState = DONE;
}

std::shared_ptr<engine::WorkerTask> CachedImageThreadLoader::StoreImageInHardDisk(std::string rawImage) {
  return engine::RunOnWorker(
      this,
      [path = *_localURL, bytes = std::move(rawImage)](const engine::StopFlag&) {
        return engine::files::Replace(path, bytes);
      },
      [this](bool written) {
        if (!written)
          return engine::LogError("Exception when saving the image on the device : can't write " +
                                  *_localURL);
        _manager->SetImageVersion(_category, _fileName, _version);
        _manager->WriteVersions();
      });
}

void CachedImageThreadLoader::OnAbort() {
  currentLoadingState = DONE;
}
