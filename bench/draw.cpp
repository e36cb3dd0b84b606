// Frames at rest and in motion, and drawing.

#include "bench/allocations.hpp"
#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/scene_painter.hpp"
#include "engine/render/window.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "ui/animation/animate_popup_in_out.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/cards/kit/card_pages.hpp"

using namespace engine;

namespace {

// The plain work: the same vertices, copied one by one.
auto CopyOf(const DrawList& shown) {
  return [&shown, copy = std::vector<Vertex>()]() mutable {
    copy.clear();
    for (const Vertex& vertex : shown.vertices) copy.push_back(vertex);
    benchmark::DoNotOptimize(copy.data());
  };
}

struct Page {
  Engine engine;
  Window window{Window::Kind::Offscreen, 1080, 1920};
  void Settle() {
    for (int i = 0; i < 10; ++i) engine.Step(0.016f);
  }
  void OpenFullestKitPage() {
    skin::RegisterKitPages(zolvek::ui::card::CardKitPages());
    scenes::Load("kit/cards");
    Settle();
  }
};

// Frames in which nothing happens, beside the plain work. They must not allocate.
template <class Plain>
void CompareResting(benchmark::State& state, Page& page, Plain&& plain) {
  constexpr int kFrames = 1000;  // one alone is too short to be timed
  long made = 0;
  auto rest = [&] {
    long before = allocations;
    for (int i = 0; i < kFrames; ++i) page.engine.Step(0.016f);
    made += allocations - before;
  };
  Compare(state, rest, plain);
  state.counters["ms"].value /= kFrames;
  state.counters["times plain"].value /= kFrames;
  state.counters["allocations"] = double(made);
  FailUnless(made == 0, state, "a resting frame allocates");
}

void RestingScreenOf1000Elements(benchmark::State& state) {
  Page page;
  SceneObject* root = NewSceneObject("root");
  for (int i = 0; i < 500; ++i) {
    Place place{float(i % 20) * 50, float(i / 20) * 70, 48, 60};
    Make<Text>(Make<Image>(root, place))->SetText(std::to_string(i));
  }
  page.Settle();
  CompareResting(state, page, CopyOf(page.window.Shown()));
}
BENCHMARK(RestingScreenOf1000Elements);

// They have all played once. A frame costs the same with one of them as with 500.
void RestingAnimations(benchmark::State& state) {
  namespace animate = zolvek::extension::runtime::ui::animate;
  Page page;
  SceneObject* root = NewSceneObject("root");
  for (int i = 0; i < 500; ++i) {
    auto* image = Make<Image>(root, {float(i % 20) * 50, float(i / 20) * 70, 48, 60});
    if (i >= state.range(0)) continue;
    auto* animation = Add<animate::scale::AnimateScale>(image);
    animation->_toAnimate = image->Owner();
    animation->_timeAnimation = 0.05f;
    animation->Animate();
  }
  page.Settle();
  CompareResting(state, page, CopyOf(page.window.Shown()));
  FailUnless(page.engine.UpdatingCount() == 0, state, "a resting animation is updated");
}
BENCHMARK(RestingAnimations)->Arg(1)->Arg(500);

// Each frame moves them all and writes the list anew.
void RunningAnimations500(benchmark::State& state) {
  Page page;
  SceneObject* root = NewSceneObject("root");
  for (int i = 0; i < 500; ++i) {
    auto* image = Make<Image>(root, {float(i % 20) * 50, float(i / 20) * 70, 48, 60});
    Add<CanvasGroup>(image);
    auto* animation = zolvek::extension::runtime::ui::animate::AnimateSheet(image->Owner());
    animation->_timeAnimationIn = 1e4f;  // longer than the bench
    animation->AnimateIn(false);
  }
  page.Settle();
  Compare(
      state, [&] { page.engine.Step(0.016f); }, CopyOf(page.window.Shown()));
  state.counters["animations"] = double(page.engine.UpdatingCount());
}
BENCHMARK(RunningAnimations500)->Unit(benchmark::kMicrosecond);

void WritingAFullPage(benchmark::State& state) {
  Page page;
  page.OpenFullestKitPage();
  DrawList list;
  auto write = [&] {
    list.Clear();
    PaintScenes(list, page.window.GetView());
  };
  Compare(state, write, CopyOf(page.window.Shown()));
  state.counters["quads"] = double(list.vertices.size()) / 4;
  state.counters["runs"] = double(list.runs.size());
}
BENCHMARK(WritingAFullPage)->Unit(benchmark::kMicrosecond);

// With the picture read back, so that it is really there; the plain work is a copy of it. Without a graphics
// card the renderer's threads do it all.
void DrawingAFullPage(benchmark::State& state) {
  Page page;
  page.OpenFullestKitPage();
  Pixels plain = page.window.Picture();
  Compare(
      state, [&] { benchmark::DoNotOptimize(page.window.Picture()); },
      [&] { benchmark::DoNotOptimize(Pixels(plain)); }, CLOCK_PROCESS_CPUTIME_ID);
}
BENCHMARK(DrawingAFullPage)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
  return RunBenches(count, arguments);
}
