/*
 * Follows a picture on screen from the request through the test server to the image component, the
 * waiting background and the callback. The fixture starts a client and a page; a test puts a
 * sprite below that page, lets frames pass and reads the callbacks back from one string, in the
 * order they ran. Replies can be held back, which keeps a load under way while something else
 * changes.
 */
#include "system/images/async_sprite.hpp"

#include "engine/ui/image.hpp"
#include "engine/ui/raw_image.hpp"
#include "support/picture_world.hpp"
#include "support/shown_list.hpp"
#include "system/images/async_image.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

namespace {

class PicturesOnScreen : public PictureWorld {
 protected:
  PicturesOnScreen() {
    Start();
    page = engine::NewSceneObject("page");
  }
  // The callback is tied to the page and appends to shown, so that one comparison covers which
  // requests were answered, in what order and with what size: "1 3x2 " is request 1 with a picture
  // 3 wide and 2 high.
  AsyncSprite::AsyncImageCallback Note(const std::string& name) {
    return {page, [this, name](int width, int height) {
              shown += name + " " + std::to_string(width) + "x" + std::to_string(height) + " ";
            }};
  }
  engine::SceneObject* page;
  std::string shown;
};

TEST_F(PicturesOnScreen, FadeInOnceTheyHaveCome) {
  ShownList list;
  AsyncSprite* sprite = MakeAsyncSprite(page);
  sprite->loadingBackground = page->AddChild("spinner");
  server.Hold();
  sprite->SetImage("shibi", "1", 1, "png", Note("1"));
  run->engine.Step(0.01f);
  EXPECT_TRUE(sprite->loadingBackground->IsActive());
  EXPECT_TRUE(list.Get().vertices.empty());
  server.Release();
  ASSERT_TRUE(StepUntil([&] { return !shown.empty(); }));
  EXPECT_EQ(shown, "1 3x2 ");
  EXPECT_FALSE(sprite->loadingBackground->IsActive());

  run->Settle();
  std::vector<int> opacities;
  for (int i = 0; i < 3; ++i) {
    run->engine.Step(0.1f);
    opacities.push_back(list.Get().vertices.at(0).color.a);
  }
  EXPECT_GT(opacities[0], 0);
  EXPECT_LT(opacities[0], 200);
  EXPECT_EQ(opacities[2], 255);
  EXPECT_TRUE(list.IsTrue());

  sprite->SetImage("shibi", "1", 1, "png", Note("again"));  // still there: no gap, no fading
  // No frame has passed since SetImage, so a picture that is already loaded calls back within the
  // call itself.
  EXPECT_EQ(shown, "1 3x2 again 3x2 ");
  run->engine.Step(0.01f);
  EXPECT_EQ(list.Get().vertices.at(0).color.a, 255);
  EXPECT_EQ(Requests(), 1);
}

TEST_F(PicturesOnScreen, OnlyTheLatestRequestIsShown) {
  AsyncSprite* sprite = MakeAsyncSprite(page);
  server.Hold();
  sprite->SetImage("shibi", "1.png", 1, "png", Note("1"));
  // The first request has to reach the server before the second call; otherwise a load still
  // waiting would be replaced, not one under way.
  ASSERT_TRUE(StepUntil([&] { return Requests() == 1; }));
  sprite->SetImage("shibi", "2.png", 1, "png", Note("2"));
  server.Release();
  run->Settle();
  EXPECT_EQ(shown, "2 3x2 ");
  EXPECT_EQ(sprite->GetCachedImage()->GetReferencesCount(), 1);

  engine::Ref<CachedImage> held = sprite->GetCachedImage();
  engine::Destroy(sprite->Owner());
  // The reference in held is no holder: within two frames of destroying the sprite's owner it
  // reads as empty.
  run->engine.Step(0.01f);
  run->engine.Step(0.01f);
  EXPECT_FALSE(held);
}

TEST_F(PicturesOnScreen, TheDefaultPictureStandsInForOneThatIsMissing) {
  AsyncSprite* sprite = MakeAsyncSprite(page);
  sprite->loadingBackground = page->AddChild("spinner");
  Serve(RawServer::Reply(404, ""));
  sprite->SetImage("shibi", "1.png", 1, "png", Note("none"));
  run->Settle();
  EXPECT_FALSE(sprite->ImageComponent()->IsEnabled());
  EXPECT_TRUE(sprite->loadingBackground->IsActive());

  sprite->defaultImage = std::make_shared<engine::Sprite>(
      engine::Sprite{"default", std::make_shared<engine::Texture>("", engine::Pixels{1, 1, {{}}})});
  sprite->SetImage("shibi", "1.png", 1, "png", Note("default"));
  run->Settle();
  EXPECT_TRUE(sprite->ImageComponent()->IsEnabled());
  EXPECT_TRUE(sprite->IsDefaultImageInUse());
  EXPECT_FALSE(sprite->loadingBackground->IsActive());
  // Request "none" is missing here: a failed load with no default picture leaves its callback
  // uncalled, while the default picture reports its own size, 1x1.
  EXPECT_EQ(shown, "default 1x1 ");

  sprite->SetImage("shibi", std::nullopt);
  EXPECT_FALSE(sprite->ImageComponent()->IsEnabled());
  sprite->SetImage(AshvarKradel::image::UrlDescriptorAsyncSprite());
  EXPECT_TRUE(sprite->ImageComponent()->IsEnabled());
}

TEST_F(PicturesOnScreen, AreLoadedWhileTheirScreenIsHidden) {
  for (bool isThere : {true, false}) {
    if (!isThere) Serve(RawServer::Reply(404, ""));
    page->SetActive(false);
    AsyncSprite* sprite = MakeAsyncSprite(page);
    sprite->loadingBackground = page->AddChild("spinner");
    // The second pass uses another name, since 1.png has been loaded by then and would not need
    // the 404 reply.
    sprite->SetImage("shibi", isThere ? "1.png" : "2.png");
    run->Settle();
    page->SetActive(true);
    EXPECT_EQ(sprite->ImageComponent()->IsEnabled(), isThere);
    EXPECT_EQ(sprite->loadingBackground->IsActive(), !isThere);
  }
}

TEST_F(PicturesOnScreen, ThatFailedAreAskedForAgainWhenTheirPageOpens) {
  AsyncSprite* sprite = MakeAsyncSprite(page);
  Serve("");  // the network is away
  sprite->SetImage("shibi", "1.png", 1, "png", Note("1"));
  run->Settle();
  EXPECT_EQ(shown, "");

  Serve(RawServer::Reply(200, PngOf(3, 2)));
  // The first visit repeats the failed request with the callback given at the start, making two
  // requests; the second finds the picture loaded and neither asks nor calls back again.
  for (int visit = 0; visit < 2; ++visit) {
    page->SetActive(false);
    page->SetActive(true);
    run->Settle();
    EXPECT_EQ(shown, "1 3x2 ");
    EXPECT_EQ(Requests(), 2);
  }
}

TEST_F(PicturesOnScreen, WhoHearsOfOneMayAskForTheNext) {
  AsyncSprite* sprite = MakeAsyncSprite(page);
  sprite->SetImage("shibi", "1.png");
  run->Settle();
  // 1.png is loaded by now, so this runs inside SetImage and starts another request on the same
  // sprite before the outer call has returned. Request 3 must still win over 2.
  auto askForNext = [&](int, int) { sprite->SetImage("shibi", "2.png", 1, "png", Note("2")); };
  sprite->SetImage("shibi", "1.png", 1, "png", {page, askForNext});
  sprite->SetImage("shibi", "3.png", 1, "png", Note("3"));
  run->Settle();
  EXPECT_EQ(shown, "3 3x2 ");
}

TEST_F(PicturesOnScreen, AResetTakesThemAwayAndTheyCanBeAskedForAgain) {
  AsyncSprite* sprite = MakeAsyncSprite(page);
  auto now = engine::DateTime::FromUnixSeconds(1e9);
  for (bool loaded : {false, true}) {
    shown.clear();
    sprite->SetImage("shibi", "1.png", 1, "png", Note("1"));
    if (loaded) run->Settle();
    run->images->ClearCacheBeforeTime("shibi", "*", now, now);
    run->Settle();
    EXPECT_EQ(shown, loaded ? "1 3x2 " : "");
    sprite->SetImage("shibi", "1.png");
    run->Settle();
    EXPECT_TRUE(sprite->ImageComponent()->IsEnabled());
    sprite->Free();
    // A reset with a moment that was already carried out is skipped, so the second pass needs a
    // later one.
    now = now.AddSeconds(1);
  }
}

TEST_F(PicturesOnScreen, ARawImageShowsThemToo) {
  auto* raw = engine::Make<engine::RawImage>(page);
  auto* image = engine::Add<AsyncImage>(raw);
  EXPECT_FALSE(raw->IsEnabled());
  image->SetImageWithoutShowingIt("shibi", "1.png");
  run->Settle();
  EXPECT_FALSE(raw->IsEnabled());
  EXPECT_TRUE(raw->GetTexture());
  image->SetImage("shibi", "1.png");
  EXPECT_TRUE(raw->IsEnabled());
}

TEST(PictureAddress, IsTakenApart) {
  using AshvarKradel::image::UrlDescriptorAsyncSprite;
  // The authority keeps user and port, but 443 is dropped for https. The path runs through the
  // last slash before the query, so the slash in ?x=/y does not count, and a bare host gives an
  // empty path and file.
  for (auto [url, authority, path, file] :
       {std::tuple("http://host/a/b/c.png", "http://host", "/a/b/", "c.png"),
        {"https://me@host:443/c.png?x=/y", "https://me@host", "/", "c.png"},
        {"http://host:8080/c.png", "http://host:8080", "/", "c.png"},
        {"http://host", "http://host", "", ""}})
    EXPECT_EQ(UrlDescriptorAsyncSprite::FromURI(url), UrlDescriptorAsyncSprite(authority, path, file));
}

}  // namespace
