/*
 * Lets a test start the client several times against one picture server. Start replaces the run,
 * with its engine and image manager, while the server, the log and the stored files stay. So a
 * test can set a reply, ask for a picture, start again and tell from the number of requests
 * whether the disk was enough.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/render/texture.hpp"
#include "engine/storage/files.hpp"
#include "support/log_recorder.hpp"
#include "support/peers/raw_server.hpp"
#include "support/step_until.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/images/image_manager.hpp"
#include "system/registry/registry.hpp"

inline std::string PngOf(int width, int height) {
  return engine::EncodePng({width, height, std::vector<engine::Color32>(size_t(width * height))});
}

// A picture server, and the runs of a client that asks it. What is on the disk stays from run to run.
class PictureWorld : public testing::Test {
 protected:
  // One start of the client.
  struct Run {
    // Declared first, so that the engine exists when the holder's initializer makes its object,
    // and outlives it.
    engine::Engine engine;
    engine::SceneObject* holder = engine::NewSceneObject("services");
    ImageManager* images;
    explicit Run(const std::string& imageRoot) {
      holder->Add<zolvek::system::DependencyInjectorSingleton>();
      holder->Add<GameProfileSetup>()->OnInitialize();
      auto& site = engine::AssetLibrary::Current().Shared<zolvek::kradel::config::ConfigSiteWrapper>();
      // Set before the image manager is initialised, so that it finds this root from the start.
      site.Profile.url_root_image = imageRoot;
      images = holder->Add<ImageManager>();
      images->OnInitialize();
      images->OnStart();
    }
    CachedImage* Ask(const std::string& file, int version = 1, const std::string& category = "shibi") {
      return images->GetCategory(category).GetCachedImage(file, version);
    }
    // Its width, 0 when it failed; the reference is given back.
    int WidthOf(const std::string& file, int version = 1, const std::string& category = "shibi") {
      engine::Ref<CachedImage> image = Ask(file, version, category);
      EXPECT_TRUE(StepUntil([&] { return !image || !image->IsLoading(); }));
      // The width is read before the reference is given back, while the picture is still held. A
      // missing picture ends the wait above as well and gives 0.
      int width = image && image->IsLoaded() ? image->GetImage()->Width() : 0;
      if (image) image->Free();
      Settle();
      return width;
    }
    void Settle() {
      EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
      // The step lets the client act on what has arrived. That may begin new outside work, hence
      // the second wait.
      engine.Step(0.01f);
      EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
    }
  };

  void Start() {
    // Drops the old run first; otherwise the new engine would be built while the old one still
    // lived.
    run.reset();
    run = std::make_unique<Run>(server.Url("/pictures"));
  }
  size_t Requests() const { return server.Requests().size(); }
  static std::string Stored(const std::string& path) {
    return engine::files::PersistentFolder() + "/pictures/LD/" + path;
  }

  LogRecorder log;
  std::string reply = RawServer::Reply(200, PngOf(3, 2));
  // The reply and its mutex stand before the server, whose threads use them, so they are destroyed
  // only after those threads have been joined.
  std::mutex replyMutex;
  void Serve(std::string next) {
    std::lock_guard lock(replyMutex);
    reply = std::move(next);
  }
  RawServer server{[this](const std::string&) {
    std::lock_guard lock(replyMutex);
    return reply;
  }};
  // Declared last, so the client goes before the server it asks and the log that records it.
  std::unique_ptr<Run> run;
};
