/*
 * Loads a remote picture into a graphic that the derived class provides. Both setters end in Load,
 * which gives back the old picture, takes the new one from the cache and goes to EndLoad, at once
 * or through a routine that waits for it. EndLoad shows the picture, or keeps the request in
 * _failed so that OnEnable can repeat it.
 */
#include "system/images/async_picture.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/graphic.hpp"
#include "system/images/image_manager.hpp"
#include "system/images/image_names.hpp"

static constexpr double kFadeIn = 0.2;  // seconds

AsyncPicture::~AsyncPicture() {
  // Calls no Free() of its own class: that needs Put and Shown, and the derived part that
  // implements them is already gone.
  if (cachedImage) cachedImage->Free();
}

// On a screen that was filled while it was hidden, the request has come first.
void AsyncPicture::OnCreate() {
  // Without this return, a picture that was loaded to stay hidden would be enabled here.
  if (_wasAsked) return;
  Shown()->SetEnabled(HasPicture());
  if (!HasPicture()) ShowBackground(true);
}

void AsyncPicture::OnEnable() {
  // The request is taken out first, because Load begins with Free, which clears _failed.
  if (_failed) Load(*std::exchange(_failed, {}));
}

void AsyncPicture::SetImage(const Name& categoryName, const Name& fileName, int version,
                            const std::string& format, AsyncImageCallback callback,
                            const std::string& customURL) {
  Load({categoryName, fileName, version, format, customURL, std::move(callback), true});
}

void AsyncPicture::SetImageWithoutShowingIt(const Name& categoryName, const Name& fileName, int version,
                                            const std::string& format, const std::string& customURL) {
  Load({categoryName, fileName, version, format, customURL, {}, false});
}

std::shared_ptr<engine::Texture> AsyncPicture::GetImage(const std::string& categoryName,
                                                        const std::string& imageID, int version,
                                                        const std::string& customURL) {
  ImageManager* images = ImageManager::GetInstance();
  return images ? images->GetImage(categoryName, imageID, version, customURL) : nullptr;
}

// A picture that is given back and taken again in one frame stays in memory.
void AsyncPicture::Load(Request request) {
  // Also stops the routine of the previous request, so an older picture can't arrive on top of a
  // newer one.
  Free();
  _wasAsked = true;
  Shown()->SetEnabled(false);
  // A missing name ends here: the graphic stays off, without background or callback.
  if (!request.category || !request.file) return;
  _holdsPicture = true;
  ImageManager* images = ImageManager::GetInstance();
  if (!images) return ShowBackground(true);
  std::string name = image_names::WithEnding(*request.file, request.format);
  cachedImage =
      images->GetCategory(*request.category).GetCachedImage(name, request.version, request.customURL);
  if (cachedImage->IsLoading())
    routineLoadImage = StartRoutine(WaitForImage(std::move(request)));
  else
    EndLoad(request, false);
}

engine::Routine AsyncPicture::WaitForImage(Request request) {
  ShowBackground(true);
  while (cachedImage && cachedImage->IsLoading()) co_await engine::NextFrame();
  EndLoad(request, true);
}

void AsyncPicture::EndLoad(const Request& request, bool fadeIn) {
  // The cached image is null here if a reset took it during the wait; that counts as a failure
  // too.
  if (!cachedImage || !cachedImage->IsLoaded()) {
    Free();
    ShowBackground(true);
    _failed = request;
    return OnFailure(request.callback);
  }
  std::shared_ptr<engine::Texture> texture = cachedImage->GetImage();
  ShowBackground(false);
  Put(texture);
  Show(request.show);
  if (fadeIn) _fade = StartRoutine(FadeIn());
  request.callback(texture->Width(), texture->Height());
}

engine::Routine AsyncPicture::FadeIn() {
  engine::Ref<engine::Graphic> shown = Shown();
  // The loop never reaches full opacity itself: after 0.1 of the 0.2 seconds it sets 0.5, and at
  // 0.2 it ends.
  engine::Finally whole([shown] {
    if (shown) shown->SetOpacity(1);
  });
  for (double start = engine::Now().realTime, passed = 0; passed < kFadeIn;
       passed = engine::Now().realTime - start) {
    shown->SetOpacity(float(passed / kFadeIn));
    co_await engine::NextFrame();
  }
}

void AsyncPicture::Free() {
  routineLoadImage.Stop();
  _fade.Stop();
  _failed.reset();
  ShowBackground(false);
  // With nothing requested since the last call, the cache's count must not be lowered again, and a
  // picture set by the scene stays.
  if (!std::exchange(_holdsPicture, false)) return;
  if (cachedImage) cachedImage->Free();
  cachedImage = nullptr;
  Put(nullptr);
  Shown()->SetEnabled(false);
}

void AsyncPicture::Show(bool show) {
  Shown()->SetEnabled(show);
}

void AsyncPicture::ShowBackground(bool show) {
  if (loadingBackground) loadingBackground->SetActive(show);
}
