// Scrolling a list of 10,000 rows. The plain work: the same with 60 rows.
#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "engine/object/scene.hpp"
#include "skin/blocks/label.hpp"
#include "ui/lists/make_list.hpp"

using namespace zolvek::ui::carousel;

namespace {

class NumberRow : public ACarouselElementDisplayer<int> {
 public:
  engine::Ref<engine::Text> _text;
  void Replenish(const int& number) override { _text->SetText(std::to_string(number % 60)); }
};
using Numbers = VerticalScrollCarousel<NumberRow, int>;

NumberRow* BuildNumberRow(engine::Parent list) {
  auto* row = engine::Add<NumberRow>(skin::Surface(list, {32, 0, -32, 146}, look::Row));
  row->_text = skin::Label(row, {32, 0, -32, 0}, type::Name);
  return row;
}

Numbers* MakeNumbers(int count) {
  std::vector<int> numbers(count);
  for (int i = 0; i < count; ++i) numbers[i] = i;
  engine::SceneObject* screen = engine::NewSceneObject("screen");
  engine::SetPlace(screen, {});
  auto* list = MakeList<Numbers>(screen, {}, BuildNumberRow);
  list->SetElementsToDisplay(numbers);
  list->SetupCarousel();
  return list;
}

void ScrollTenThousandRows(benchmark::State& state) {
  engine::Engine engine;
  Numbers *many = MakeNumbers(10000), *few = MakeNumbers(60);
  size_t rows = many->Displayers().size();
  auto scroll = [&](Numbers* list) {
    for (int frame = 0; frame < 160; ++frame) {
      list->ScrollToElementAt(float(list->Count() - 60) + float(std::abs(frame - 80)) / 2);
      engine.Step(0.016f);
    }
  };
  Compare(
      state, [&] { scroll(many); }, [&] { scroll(few); });
  FailUnless(many->Displayers().size() == rows, state, "scrolling made rows");
}
BENCHMARK(ScrollTenThousandRows)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
  return RunBenches(count, arguments);
}
