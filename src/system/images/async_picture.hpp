#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/images/cached_image.hpp"

// What AsyncSprite and AsyncImage have in common: the graphic of their object shows a remote picture as soon
// as it has come. It fades in over what is drawn below; a picture that is in memory is there at once.
class AsyncPicture : public engine::Component {
 public:
  using AsyncImageCallback = engine::Callback<int, int>;  // width and height in pixels of what is shown
  using Name = std::optional<std::string>;                // nothing: there is no picture to show

  // ---- set by the scene
  engine::Ref<engine::SceneObject> loadingBackground;  // stands in for a picture that hasn't come

  ~AsyncPicture() override;
  void SetImage(const Name& categoryName, const Name& fileName, int version = 1,
                const std::string& format = "png", AsyncImageCallback callback = {},
                const std::string& customURL = {});
  // Once loaded it stays hidden.
  void SetImageWithoutShowingIt(const Name& categoryName, const Name& fileName, int version = 1,
                                const std::string& format = "png", const std::string& customURL = {});
  void Free();  // gives the picture back, and shows nothing
  engine::Ref<CachedImage> GetCachedImage() const { return cachedImage; }
  // Any picture that is in memory; it stays there for good. Null while it loads.
  static std::shared_ptr<engine::Texture> GetImage(const std::string& categoryName,
                                                   const std::string& imageID, int version,
                                                   const std::string& customURL = {});

  void OnCreate() override;
  void OnEnable() override;  // its page opens: what has failed is asked for again

 protected:
  virtual engine::Ref<engine::Graphic> Shown() const = 0;
  virtual bool HasPicture() const = 0;
  virtual void Put(std::shared_ptr<engine::Texture> texture) = 0;  // into the graphic; null empties it
  virtual void Show(bool show);
  void ShowBackground(bool show);
  virtual void OnFailure(const AsyncImageCallback& /*callback*/) {}

 private:
  struct Request {
    Name category, file;
    int version;
    std::string format, customURL;
    AsyncImageCallback callback;
    bool show;
  };
  void Load(Request request);
  engine::Routine WaitForImage(Request request);
  void EndLoad(const Request& request, bool fadeIn);
  engine::Routine FadeIn();

  bool _wasAsked = false;
  bool _holdsPicture = false;            // from its request on
  engine::Ref<CachedImage> cachedImage;  // a reset may take it away
  engine::RoutineHandle routineLoadImage, _fade;
  std::optional<Request> _failed;
};
