#include "system/images/cached_image_thread_loader.hpp"

#include "engine/base/log.hpp"
#include "engine/storage/files.hpp"
#include "extension/runtime/ext_string.hpp"
#include "system/images/image_manager.hpp"
#include "system/images/image_utils.hpp"

using engine::Pixels;
using enum ImageLoaderThreadSate;

CachedImageThreadLoader::CachedImageThreadLoader(ImageManager* executor, CachedImage* imageLoader)
    : ZKAsyncTask(executor),
      _manager(executor),
      cachedImage(imageLoader),
      _category(imageLoader->GetCategory().GetCategoryName()),
      _fileName(imageLoader->GetFilename()),
      _networkURL(imageLoader->GetNetworkURL()),
      _localURL(imageLoader->GetLocalURL()),
      _version(imageLoader->GetVersion()),
      imageDataFromDisk(std::make_shared<Pixels>()) {}

CachedImageThreadLoader::~CachedImageThreadLoader() = default;

// Empty for what is no picture.
static Pixels Decode(const std::string& bytes, bool trim) {
  Pixels picture = engine::DecodePicture(bytes).value_or(Pixels());
  return trim && !picture.data.empty() ? ImageUtils::Trimmed(picture) : picture;
}

ThreadWork CachedImageThreadLoader::AsyncThread() {
  if (!_localURL || _manager->GetImageVersion(_category, _fileName) < _version)
    return [](const engine::StopFlag&) {};
  return [path = *_localURL, picture = imageDataFromDisk, trim = _manager->autoTrim,
          name = "category=" + _category + " ID=" + _fileName](const engine::StopFlag&) {
    auto bytes = engine::files::Read(path);
    if (bytes) *picture = Decode(*bytes, trim);
    if (picture->data.empty())
      engine::LogError("Image version found but no file exist !, force downloading | " + name +
                       " | Error was : " + (bytes ? "it is no picture" : "it can't be read"));
  };
}

// A task's routine takes a step in every frame, whatever it waits for: so it looks, frame by frame.
engine::Routine CachedImageThreadLoader::OnMainThread() {
  while (GetState() == AsyncTaskState::RUNNING) co_await engine::NextFrame();
  currentLoadingState = LOAD_FROM_DISK_FINISHED;
  std::shared_ptr<Pixels> picture = imageDataFromDisk;
  std::shared_ptr<engine::HttpTransfer> request;
  if (picture->data.empty()) {
    currentLoadingState = LOAD_FROM_WEB;
    request = SendRequest(_networkURL, _manager->autoTrim);
    while (!request->IsDone()) co_await engine::NextFrame();
    currentLoadingState = LOAD_FROM_WEB_FINISHED;
    picture = PictureOf(*request);
  }

  while (picture && !_manager->HasRoomInFrame(*picture)) co_await engine::NextFrame();
  if (cachedImage) cachedImage->EndLoad(picture);
  if (picture && request && _localURL) {
    auto stored = StoreImageInHardDisk(request->Body());
    while (!stored->IsDone()) co_await engine::NextFrame();
  }
  currentLoadingState = DONE;
}

// The names of pictures may have blanks; addresses may not.
std::shared_ptr<engine::HttpTransfer> CachedImageThreadLoader::SendRequest(const std::string& url,
                                                                           bool trim) {
  using zolvek::extension::runtime::ExtString::ReplaceAll;
  engine::HttpRequest request{.url = ReplaceAll(url, " ", "%20")};
  request.read = [trim](const std::string& body) { return std::make_shared<Pixels>(Decode(body, trim)); };
  return engine::http::Send(std::move(request));
}

std::shared_ptr<Pixels> CachedImageThreadLoader::PictureOf(const engine::HttpTransfer& request) {
  auto picture = std::static_pointer_cast<Pixels>(request.Read());
  return request.Status() == 200 && picture && !picture->data.empty() ? picture : nullptr;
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
