#include <benchmark/benchmark.h>

#include <optional>
#include <thread>

#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "server/pictures.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/images/async_sprite.hpp"
#include "system/images/image_manager.hpp"
#include "system/registry/registry.hpp"

using namespace std::chrono;

namespace {

constexpr int kPictures = 200;
constexpr milliseconds kFrame(16);

std::string NameOf(int picture) {
  return std::to_string(picture) + ".png";
}

// The main thread's own work: what the software renderer's threads do is a graphics card's on a phone.
double WorkedMilliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

void StorePictures(engine::SceneObject* holder) {
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  holder->Add<GameProfileSetup>()->OnInitialize();
  auto* images = holder->Add<ImageManager>();
  images->OnInitialize();
  for (int i = 0; i < kPictures; ++i) {
    engine::files::Write(*images->GetLocalURL("shibi", NameOf(i)),
                         server::AnswerPicture("/shibi/" + NameOf(i % 20)).body);
    images->SetImageVersion("shibi", NameOf(i), 1);
  }
}

struct Frames {
  int count = 0;
  int overBudget = 0;
  double longest = 0;  // milliseconds
};

// A screen asks for pictures and shows them as they come, at 60 frames a second, until all have faded in.
Frames ShowPictures(engine::Engine& engine, int pictures) {
  Frames frames;
  double begin = WorkedMilliseconds();
  engine::SceneObject* page = engine::NewSceneObject("page");
  page->SetSizeDelta(engine.CanvasSize());
  int shown = 0;
  for (int i = 0; i < pictures; ++i)
    MakeAsyncSprite(page, {float(i % 15) * 72, float(i / 15) * 100, 70, 98})
        ->SetImage("shibi", NameOf(i), 1, "png", {page, [&](int, int) { ++shown; }});
  for (int fading = 15; fading > 0; fading -= shown == pictures, ++frames.count) {
    auto next = steady_clock::now() + kFrame;
    engine.Step(0.016f);
    double worked = WorkedMilliseconds() - begin;
    frames.longest = std::max(frames.longest, worked);
    frames.overBudget += worked > double(kFrame.count());
    std::this_thread::sleep_until(next);
    begin = WorkedMilliseconds();
  }
  engine::Destroy(page);
  for (int i = 0; i < 3; ++i) engine.Step(0.016f);
  return frames;
}

// Alone, then with a window that draws them; without a graphics card most of its time is the renderer's.
void ShowPicturesFromDisk(benchmark::State& state) {
  char folder[] = "/tmp/ashvar-bench-XXXXXX";
  engine::files::SetPersistentFolder(mkdtemp(folder));
  {
    engine::Engine engine;
    std::optional<engine::Window> window;
    if (state.range(0)) window.emplace(engine::Window::Kind::Offscreen, 270, 480);
    StorePictures(engine::NewSceneObject("services"));
    ShowPictures(engine, 1);  // the renderer builds its programs at the first one
    Frames frames;
    for (auto _ : state) {
      Frames latest = ShowPictures(engine, kPictures);
      frames = {latest.count, frames.overBudget + latest.overBudget,
                std::max(frames.longest, latest.longest)};
    }
    state.counters["frames"] = frames.count;
    state.counters["longest frame in ms"] = frames.longest;
    state.counters["frames over 16 ms"] = frames.overBudget;
  }
  engine::files::Delete(folder);
}
BENCHMARK(ShowPicturesFromDisk)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(10)
    ->UseRealTime()
    ->ArgName("drawn")
    ->Arg(0)
    ->Arg(1);

}  // namespace

BENCHMARK_MAIN();
