// Pictures from the disk. The plain work: the same files read and decoded one after the other.
#include <thread>

#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "server/web/pictures.hpp"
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

ImageManager* StorePictures(engine::SceneObject* holder) {
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  holder->Add<GameProfileSetup>()->OnInitialize();
  auto* images = holder->Add<ImageManager>();
  images->OnInitialize();
  for (int i = 0; i < kPictures; ++i) {
    engine::files::Write(*images->GetLocalURL("shibi", NameOf(i)),
                         server::AnswerPicture("/shibi/" + NameOf(i % 20)).body);
    images->SetImageVersion("shibi", NameOf(i), 1);
  }
  return images;
}

void DecodeAll(ImageManager& images) {
  for (int i = 0; i < kPictures; ++i)
    benchmark::DoNotOptimize(
        engine::DecodePicture(*engine::files::Read(*images.GetLocalURL("shibi", NameOf(i)))));
}

struct Frames {
  int count = 0;
  int overBudget = 0;
  double longest = 0;  // milliseconds of the main thread's own work
};

// A screen asks for pictures and shows them as they come, at 60 frames a second, until all have faded in.
Frames ShowPictures(engine::Engine& engine, int pictures) {
  Frames frames;
  double begin = CpuMilliseconds();
  engine::SceneObject* page = engine::NewSceneObject("page");
  page->SetSizeDelta(engine.CanvasSize());
  int shown = 0;
  for (int i = 0; i < pictures; ++i)
    MakeAsyncSprite(page, {float(i % 15) * 72, float(i / 15) * 100, 70, 98})
        ->SetImage("shibi", NameOf(i), 1, "png", {page, [&](int, int) { ++shown; }});
  for (int fading = 15; fading > 0; fading -= shown == pictures, ++frames.count) {
    auto next = steady_clock::now() + kFrame;
    engine.Step(0.016f);
    double worked = CpuMilliseconds() - begin;
    frames.longest = std::max(frames.longest, worked);
    frames.overBudget += worked > double(kFrame.count());
    std::this_thread::sleep_until(next);
    begin = CpuMilliseconds();
  }
  engine::Destroy(page);
  for (int i = 0; i < 3; ++i) engine.Step(0.016f);
  return frames;
}

// Alone, then drawn in a small window; without a graphics card most of that time is the renderer's.
void ShowPicturesFromDisk(benchmark::State& state) {
  engine::files::ScratchFolder folder;
  engine::files::SetPersistentFolder(folder.Path());
  engine::Engine engine;
  engine::Window window(engine::Window::Kind::Offscreen, 270, 480);
  if (state.range(0)) engine._draw = [&] { window.Draw(), window.Picture(); };
  ImageManager* images = StorePictures(engine::NewSceneObject("services"));
  ShowPictures(engine, 1);  // the renderer builds its programs at the first one
  Frames frames;
  auto show = [&] {
    Frames latest = ShowPictures(engine, kPictures);
    frames = {latest.count, frames.overBudget + latest.overBudget, std::max(frames.longest, latest.longest)};
  };
  Compare(
      state, show, [&] { DecodeAll(*images); }, CLOCK_PROCESS_CPUTIME_ID);
  state.counters["frames"] = frames.count;
  state.counters["longest frame in ms"] = frames.longest;
  state.counters["frames over 16 ms"] = frames.overBudget;
}
BENCHMARK(ShowPicturesFromDisk)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5)
    ->ArgName("drawn")
    ->Arg(0)
    ->Arg(1);

}  // namespace

BENCHMARK_MAIN();
