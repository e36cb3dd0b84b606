#include "engine/platform/platform.hpp"

#include <gtest/gtest.h>
#include <poll.h>
#include <unistd.h>

#include <filesystem>
#include <map>

#include "engine/object/engine.hpp"
#include "engine/platform/worker.hpp"
#include "engine/storage/files.hpp"
#include "support/log_recorder.hpp"
#include "support/step_until.hpp"

using namespace engine;

namespace {

struct Browser : Platform {
  std::vector<std::string> opened;
  bool Open(const std::string& address) override {
    opened.push_back(address);
    return true;
  }
};

TEST(PlatformTest, OpensOnlyAddressesMadeForPlayers) {
  LogRecorder log;
  Browser browser;
  for (const char* refused : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "https://a b",
                              "httpx://a", "intent://scan", "https://a\n"})
    EXPECT_FALSE(browser.OpenAddress(refused)) << refused;
  EXPECT_TRUE(browser.OpenAddress("HTTPS://example.org/?a=1;b"));
  EXPECT_TRUE(browser.OpenAddress("market://details?id=x"));
  EXPECT_EQ(browser.opened.size(), 2u);
}

TEST(PlatformTest, SpeaksTheLanguageThatOtherProgramsWould) {
  std::map<const char*, std::string> before;
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG", "LANGUAGE"}) {
    if (const char* value = getenv(name)) before[name] = value;
    unsetenv(name);
  }
  for (auto [name, locale, language] : {std::tuple{"LANG", "it_IT.UTF-8", "Italian"},
                                        {"LC_MESSAGES", "zh_CN", "Chinese"},
                                        {"LC_ALL", "", "Chinese"},
                                        {"LC_ALL", "de.UTF-8", "German"},
                                        {"LC_ALL", "C", "Unknown"}}) {
    setenv(name, locale, 1);
    EXPECT_EQ(Platform().SystemLanguage(), language) << name << "=" << locale;
  }
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) unsetenv(name);
  for (auto& [name, value] : before) setenv(name, value.c_str(), 1);
}

// The local server ends when nobody holds its input any more.
TEST(PlatformTest, TheBrowserHoldsNothingThatTheGameHasOpen) {
  files::ScratchFolder folder;
  const std::string opener = folder.Path() + "/xdg-open", path = getenv("PATH");
  files::Write(opener, "#!/bin/sh\nsleep 3 >/dev/null 2>&1 &\n: >$0.ran\n");
  std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
  int ends[2];
  ASSERT_EQ(pipe(ends), 0);

  setenv("PATH", (folder.Path() + ":" + path).c_str(), 1);
  EXPECT_TRUE(Platform().OpenAddress("https://example.org/"));
  setenv("PATH", path.c_str(), 1);
  for (int i = 0; i < 1000 && !files::Exists(opener + ".ran"); ++i) usleep(10'000);
  ASSERT_TRUE(files::Exists(opener + ".ran"));

  close(ends[1]);
  pollfd input{.fd = ends[0], .events = POLLIN, .revents = 0};
  EXPECT_EQ(poll(&input, 1, 0), 1) << "it has not ended";
  close(ends[0]);
}

struct Asker : Component {
  std::vector<std::string> heard;
};

TEST(WorkerTest, ResultsComeToTheMainThreadUnlessNobodyWantsThem) {
  LogRecorder log;
  auto engine = std::make_unique<Engine>();
  auto* asker = NewSceneObject("asker")->Add<Asker>();
  auto* leaving = NewSceneObject("leaving")->Add<Asker>();
  auto hear = [asker](std::string what) { asker->heard.push_back(what); };
  auto untilStopped = [](const StopFlag& stop) {
    while (!stop) std::this_thread::yield();
    return std::string("stopped");
  };
  auto done = RunOnWorker(
      asker, [](const StopFlag&) { return std::string("done"); }, hear);
  auto stopped = RunOnWorker(asker, untilStopped, hear);
  auto failed = RunOnWorker(
      asker, [](const StopFlag&) -> std::string { throw std::runtime_error("no disk"); }, hear);
  std::atomic<bool> gone = false;
  auto unwanted = RunOnWorker(
      leaving,
      [&gone](const StopFlag&) {
        while (!gone) std::this_thread::yield();
        return std::string("unwanted");
      },
      hear);
  Destroy(leaving->Owner());
  engine->Step(0);
  gone = true;
  stopped->Stop();
  ASSERT_TRUE(StepUntil(
      [&] { return done->IsDone() && stopped->IsDone() && failed->IsDone() && unwanted->IsDone(); }));
  EXPECT_EQ(asker->heard, std::vector<std::string>{"done"});
  EXPECT_TRUE(failed->Failed());
  EXPECT_TRUE(log.Has("no disk"));

  auto running = RunOnWorker(asker, untilStopped, hear);
  engine = nullptr;  // waits for the work, which is asked to stop
  EXPECT_TRUE(running->IsDone());
}

TEST(WorkerTest, TheMostUrgentWorkTakesTheFreeThread) {
  Engine engine;
  std::vector<std::shared_ptr<WorkerTask>> busy;
  for (int i = 0; i < 8; ++i)
    busy.push_back(workers::Start(
        [](const StopFlag& stop) {
          while (!stop) std::this_thread::yield();
        },
        nullptr));
  std::string order;  // only one thread becomes free
  auto write = [&](char letter, ThreadPriority priority) {
    return workers::Start([&order, letter](const StopFlag&) { order += letter; }, nullptr, priority);
  };
  auto last = write('d', ThreadPriority::Lowest);
  write('b', ThreadPriority::Normal);
  write('c', ThreadPriority::Normal);
  write('a', ThreadPriority::Highest);
  busy[0]->Stop();
  ASSERT_TRUE(StepUntil([&] { return last->IsDone(); }));
  EXPECT_EQ(order, "abcd");
}

}  // namespace
