/*
 * Follows pictures from the request to the server, through the queue, onto the disk and back,
 * including what happens when a step fails. Ask takes one hold on an image and Free gives it back;
 * an image without holders ends with the next frame. Beside the picture files the manager keeps
 * their versions, reported as -1 when there is none. Calling Start again begins a new client over
 * the same folder, so what it knows then comes from the disk.
 */
#include "system/images/image_manager.hpp"

#include <algorithm>

#include "server/game_server.hpp"
#include "support/picture_world.hpp"
#include "system/images/image_names.hpp"

namespace {

class RemotePictures : public PictureWorld {};

TEST_F(RemotePictures, AreDownloadedOnceAndThenReadFromTheDisk) {
  Start();
  CachedImage *first = run->Ask("1.png"), *second = run->Ask("1.png");
  EXPECT_EQ(first, second);
  EXPECT_EQ(run->WidthOf("1.png"), 3);
  EXPECT_EQ(server.Requests().front().substr(0, 36), "GET /pictures/LD/shibi/1.png HTTP/1.");

  Start();
  EXPECT_EQ(run->WidthOf("1.png"), 3);
  EXPECT_EQ(Requests(), 1);
  // Version 2 is above the stored 1, so the file on the disk no longer counts and one more
  // download follows.
  EXPECT_EQ(run->WidthOf("1.png", 2), 3);
  EXPECT_EQ(Requests(), 2);

  Start();
  EXPECT_EQ(run->WidthOf("1.png", 2), 3);
  EXPECT_EQ(Requests(), 2);
}

TEST_F(RemotePictures, EndWithTheirLastHolder) {
  Start();
  engine::Ref<CachedImage> image = run->Ask("1.png");
  run->Ask("1.png");
  run->Settle();
  auto texture = image->GetImage();
  image->Free();
  run->engine.Step(0.01f);
  EXPECT_FALSE(texture->IsDestroyed());

  image->Free();  // and taken again within the frame
  run->Ask("1.png");
  run->engine.Step(0.01f);
  EXPECT_EQ(image->GetImage(), texture);

  image->Free();
  run->engine.Step(0.01f);
  EXPECT_TRUE(texture->IsDestroyed());
  EXPECT_FALSE(image);
}

TEST_F(RemotePictures, AHigherVersionTakesThePlaceOfAnOlderOneThatIsStillShown) {
  Start();
  engine::Ref<CachedImage> old = run->Ask("1.png", 2), next = run->Ask("1.png", 3);
  EXPECT_NE(old, next);
  old->Free();
  run->engine.Step(0.01f);
  EXPECT_FALSE(old);
  EXPECT_EQ(run->Ask("1.png", 1), next.get());
}

TEST_F(RemotePictures, EightLoadAtOnceAndTheOthersWaitTheirTurn) {
  Start();
  server.Hold();
  std::vector<engine::Ref<CachedImage>> images;
  for (int i = 0; i < 40; ++i) images.push_back(run->Ask(std::to_string(i) + ".png"));
  ASSERT_TRUE(StepUntil([&] { return Requests() == 8; }));
  for (int i = 0; i < 50; ++i) run->engine.Step(0);
  EXPECT_EQ(Requests(), 8);

  for (int i : {0, 3, 8, 9, 20, 39}) images[size_t(i)]->Free();  // some under way, some waiting
  run->engine.Step(0);
  images.push_back(run->Ask("0.png"));  // anew, behind the others
  server.Release();
  for (auto& image : images) EXPECT_TRUE(StepUntil([&] { return !image || image->IsLoaded(); }));
  EXPECT_EQ(std::ranges::count_if(images, [](auto& image) { return !image; }), 6);
  EXPECT_EQ(Requests(), 36);  // 8, 9, 20 and 39 were never asked for; the first 0 was stored for the second

  run->Settle();
  for (auto& image : images)
    if (image) image->Free();
  run->engine.Step(0);
  images.clear();
  server.Hold();
  // New names, so that no file on the disk can answer for them.
  for (int i = 100; i < 120; ++i) run->Ask(std::to_string(i) + ".png");
  EXPECT_TRUE(StepUntil([&] { return Requests() == 36 + 8; }));  // no place was lost
  server.Release();
}

// In every frame some are asked for, given back, and both at once, while others are read, sent and stored.
TEST_F(RemotePictures, SurviveAnythingThatHappensWhileTheyLoad) {
  Start();
  std::vector<engine::Ref<CachedImage>> held;
  // A frame asks for four different names: 0, 3, 6 and 9 in frame 0, then 7, 10, 13 and 16. The
  // version rises to 2 at frame 100 and to 3 at frame 200.
  for (int frame = 0; frame < 300; ++frame) {
    for (int i = 0; i < 4; ++i)
      held.push_back(run->Ask(std::to_string((frame * 7 + i * 3) % 25) + ".png", 1 + frame / 100));
    // Entries 0, 3, 6 and so on are given back and then dropped from the list, so that no hold is
    // returned twice. A reset can end an image that is still held, hence the test for an empty
    // reference.
    for (size_t i = 0; i < held.size(); i += 3)
      if (held[i]) held[i]->Free();
    std::erase_if(held, [&, i = 0](auto&) mutable { return i++ % 3 == 0; });
    // True in frames 80, 170 and 260: the first and last clear the whole category, the middle one
    // clears 3.png alone. The moment differs each time, or the reset would be skipped as done.
    if (frame % 90 == 80) {
      auto now = engine::DateTime::FromUnixSeconds(1e9 + frame);
      run->images->ClearCacheBeforeTime("shibi", frame % 20 ? "3.png" : "*", now, now);
    }
    run->engine.Step(0);
  }
  run->Settle();
  for (int i = 0; i < 25; ++i) EXPECT_EQ(run->WidthOf(std::to_string(i) + ".png", 3), 3);
}

TEST_F(RemotePictures, WhatIsNoPictureIsNotStored) {
  Start();
  std::string png = PngOf(9, 9), jpeg = engine::EncodeJpeg({9, 9, std::vector<engine::Color32>(81)});
  // The JPEG reply names no length, so its missing end shows in the picture data alone. The large
  // PNG unpacks to 2048 x 2049 x 4 = 16785408 bytes, one row beyond 16 MiB.
  for (const std::string& bad :
       {"HTTP/1.1 200 -\r\n\r\n" + jpeg.substr(0, jpeg.size() - 9),
        RawServer::Reply(200, "<html>Welcome to our hotel</html>"), RawServer::Reply(200, ""),
        RawServer::Reply(200, png.substr(0, png.size() / 2)), RawServer::Reply(404, png),
        RawServer::Reply(200, PngOf(2048, 2049)),  // 12 kB, and 16 MB when it is shown
        RawServer::Reply(204, ""), std::string("rubbish")}) {
    Serve(bad);
    EXPECT_EQ(run->WidthOf("1.png"), 0) << bad.substr(0, 60);
    EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), -1);
    EXPECT_FALSE(engine::files::Exists(Stored("shibi/1.png")));
  }
  Serve(RawServer::Reply(200, png));
  EXPECT_EQ(run->WidthOf("1.png"), 9);
}

TEST_F(RemotePictures, ADamagedFileIsDownloadedAgain) {
  Start();
  run->WidthOf("1.png");
  // The version stays on record in both passes, while the file is first cut to four bytes and then
  // gone.
  for (bool there : {true, false}) {
    log.Clear();
    engine::files::Delete(Stored("shibi/1.png"));
    if (there) engine::files::Write(Stored("shibi/1.png"), "\x89PNG");
    EXPECT_EQ(run->WidthOf("1.png"), 3);
    EXPECT_TRUE(
        log.Has("E Image version found but no file exist !, force downloading | category=shibi "
                "ID=1.png | Error was : "));
  }
}

TEST_F(RemotePictures, OneThatCannotBeStoredIsShownAllTheSame) {
  Start();
  engine::files::Write(Stored("shibi"), "a file in the folder's place");
  EXPECT_EQ(run->WidthOf("1.png"), 3);
  EXPECT_TRUE(log.Has("E Exception when saving the image on the device : "));
  // Without a file no version may be recorded, or the next client would look for a picture that is
  // not there.
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), -1);
}

TEST_F(RemotePictures, NamesStayBelowThePicturesFolder) {
  using image_names::SafePicturePath;
  // Empty parts are dropped. Dots matter only when they make up a whole part, so ..c..png is
  // allowed while a/.. is not.
  EXPECT_EQ(SafePicturePath("/a//b/", "c.png"), "a/b/c.png");
  EXPECT_EQ(SafePicturePath("", "..c..png"), "..c..png");
  for (auto [category, file] : {std::pair("..", "1.png"),
                                {"shibi", "../../x"},
                                {"a/./b", "x"},
                                {"C:", "x"},
                                {"shibi", "..\\x"},
                                {"a/..", ".."}})
    EXPECT_FALSE(SafePicturePath(category, file)) << category << " " << file;
  EXPECT_FALSE(SafePicturePath("shibi", std::string("a\0b", 3)));

  Start();
  std::string outside = engine::files::PersistentFolder() + "/pictures/kept";
  engine::files::Write(outside, "x");
  EXPECT_EQ(run->WidthOf("x.png", 1, ".."), 3);
  auto now = engine::DateTime::FromUnixSeconds(1e9);
  run->images->ClearCacheBeforeTime("..", "*", now, now);
  run->images->DestroyImage("..", "*");
  run->Settle();
  // The picture is shown without being stored, and neither clearing nor destroying the category ..
  // touches the file outside.
  EXPECT_EQ(engine::files::List(engine::files::PersistentFolder() + "/pictures"),
            std::vector<std::string>{"kept"});
}

TEST_F(RemotePictures, AreForgottenOnceTheServerSaysSo) {
  auto At = [](double seconds) { return engine::DateTime::FromUnixSeconds(1e9 + seconds); };
  Start();
  for (const char* file : {"1.png", "2.png", "3.png"}) run->WidthOf(file);
  run->WidthOf("1.png", 1, "emotes");
  auto& images = *run->images;
  auto versions = [&] {
    std::string all;
    for (const char* file : {"1.png", "2.png", "3.png"})
      all += std::to_string(images.GetImageVersion("shibi", file)) + " ";
    return all + std::to_string(images.GetImageVersion("emotes", "1.png"));
  };
  // The third argument is the moment of the reset, the fourth the present; at 9 a reset set for 10
  // is ignored.
  images.ClearCacheBeforeTime("shibi", "1.png", At(10), At(9));  // not due yet
  EXPECT_EQ(versions(), "1 1 1 1");

  engine::Ref<CachedImage> shown = run->Ask("1.png");
  images.ClearCacheBeforeTime("shibi", "1.png", At(10), At(20));
  EXPECT_EQ(versions(), "-1 1 1 1");
  // The reset parts the name from the image at once, so this Ask makes a new one, and the old one
  // ends in the next frame although it is still held.
  EXPECT_NE(run->Ask("1.png"), shown.get());
  run->engine.Step(0);
  EXPECT_FALSE(shown);

  run->Settle();
  images.ClearCacheBeforeTime("shibi", "1.png", At(10), At(30));  // carried out before
  EXPECT_EQ(versions(), "1 1 1 1");
  // The whole category keeps its own record, so the moment 10 is new to it although 1.png has used
  // it.
  images.ClearCacheBeforeTime("shibi", "*", At(10), At(30));
  EXPECT_EQ(versions(), "-1 -1 -1 1");
  run->Settle();
  EXPECT_TRUE(engine::files::List(Stored("shibi")).empty());
  EXPECT_TRUE(engine::files::Exists(Stored("emotes/1.png")));

  Start();
  run->WidthOf("1.png");
  run->images->ClearCacheBeforeTime("shibi", "*", At(10), At(40));
  // The new client still knows that the category was reset for that moment, so the record outlives
  // a restart.
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), 1);
}

TEST_F(RemotePictures, DamagedVersionFilesReadAsEmpty) {
  Start();
  run->WidthOf("1.png");
  std::string path = engine::files::PersistentFolder() + "/versions.bin";
  std::string good = engine::files::Read(path).value();
  std::string other = good;
  // Same length, another name: if this were accepted, 2.png would have version 1, which is why
  // both names are checked.
  other[other.find("1.png")] = '2';
  for (const std::string& bad :
       {good.substr(0, good.size() - 1), other, std::string("5\n[]"), std::string()}) {
    engine::files::Write(path, bad);
    run->images->ReadVersions();
    EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), -1) << bad;
    EXPECT_EQ(run->images->GetImageVersion("shibi", "2.png"), -1) << bad;
  }
  engine::files::Write(path, good);
  run->images->ReadVersions();
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), 1);
}

TEST_F(RemotePictures, AreNotFetchedAgainForAnOlderVersionFile) {
  engine::files::Write(engine::files::PersistentFolder() + "/versions.bin",
                       "3524613278\n{\"shibi\":{\"1.png\":4}}");
  Start();
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), 4);
}

TEST_F(RemotePictures, TheLocalServerHasOneForEveryName) {
  server::GameServer game;
  Run client(game.Url() + "pictures");
  std::vector<engine::Ref<CachedImage>> images;
  for (const char* category : {"leagues", "maquette", "", "a/b"})
    for (const char* file : {"12", "0.png", "old town.png", "\u00e9t\u00e9"})
      images.push_back(client.Ask(file, 1, category));
  for (auto& image : images) {
    ASSERT_TRUE(StepUntil([&] { return !image->IsLoading(); }));
    EXPECT_TRUE(image->IsLoaded()) << image->GetNetworkURL();
  }
}

TEST_F(RemotePictures, CanBeFetchedAndSavedPastTheQueue) {
  Start();
  // With no places in the queue, the routine started below is the one that loads the image.
  run->images->SetMaxThreads(0);
  CachedImage* image = run->Ask("1.png", 2);
  run->images->StartRoutine(image->StartLoadRequest());
  ASSERT_TRUE(StepUntil([&] { return image->IsLoaded(); }));
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), 2);
  // This way records the version but writes no file; ForceSave does that, with the bytes it is
  // given.
  EXPECT_FALSE(engine::files::Exists(Stored("shibi/1.png")));
  EXPECT_TRUE(image->ForceSave("bytes"));
  EXPECT_EQ(engine::files::Read(Stored("shibi/1.png")), "bytes");
  EXPECT_FALSE(run->Ask("1.png", 1, "..")->ForceSave("bytes"));
}

TEST_F(RemotePictures, CanBeLoadedBeforehand) {
  Start();
  auto& images = *run->images;
  EXPECT_TRUE(images.IsDownloadingFinished());
  images.LoadServerVersion(engine::Value::List(
      {engine::Value::Table({{"category", "shibi"}, {"name", "1.png"}, {"version", 4}})}));
  // The server's list names version 4, which outweighs the 1 asked for here. The ending is not
  // added twice: 1.png with png stays 1.png.
  images.DownloadImage("shibi", "1.png", 1, "png");
  EXPECT_FALSE(images.IsDownloadingFinished());
  EXPECT_TRUE(StepUntil([&] { return images.IsDownloadingFinished(); }));
  run->Settle();
  EXPECT_TRUE(images.IsImageStored("shibi", "1", "png"));
  EXPECT_EQ(images.GetImageVersion("shibi", "1.png"), 4);
}

}  // namespace
