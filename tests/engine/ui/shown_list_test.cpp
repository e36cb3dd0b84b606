#include <gtest/gtest.h>

#include "engine/controls/button.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/controls/scrollbar.hpp"
#include "engine/controls/toggle.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/mask.hpp"
#include "engine/ui/raw_image.hpp"
#include "engine/ui/shape.hpp"
#include "engine/ui/text.hpp"
#include "support/finger.hpp"
#include "support/shown_list.hpp"

using namespace engine;

namespace {

void Panel(Painter& painter, Rect own, State state) {
  painter.Box(own, 20, state == State::Up ? Rgb(0x21606A) : Rgb(0x8FA7A5));
}

std::shared_ptr<Sprite> MakeSprite(Color32 color) {
  auto sprite = std::make_shared<Sprite>();
  sprite->texture = std::make_shared<Texture>("plain", Pixels{4, 4, std::vector<Color32>(16, color)});
  return sprite;
}

// Each change has to be seen, and nothing else may differ from the list that is shown.
TEST(ShownList, EveryChangeOfAWidgetIsDrawn) {
  Engine engine;
  ShownList list;
  SceneObject* canvas = engine.DrawOrder().front();
  auto* column = Make<VerticalLayout>(canvas, {100, 100, 800, 1600});
  auto* group = Add<CanvasGroup>(column);
  auto* shape = Make<Shape>(column, {0, 0, 0, 100});
  shape->SetRecipe(Panel);
  auto* button = Add<Button>(shape);
  button->_face = shape;
  auto* text = Make<Text>(shape);
  text->SetText("Défier");
  auto* image = Make<Image>(column, {0, 0, 200, 200});
  auto* raw = Make<RawImage>(column, {0, 0, 50, 50});
  auto* toggle = Make<Toggle>(column, {0, 0, 50, 50});
  toggle->_mark = Make<Image>(toggle)->Owner();
  toggle->SetOnSilently(true);
  auto* bar = Make<Scrollbar>(column, {0, 0, 400, 50});
  bar->_handle = Make<Image>(bar)->Owner();
  engine.Step(0);

  std::function<void()> changes[] = {
      [&] { group->SetAlpha(0.5f); },
      [&] { group->SetGrey(true); },
      [&] { group->SetGrey(false); },
      [&] {
        shape->SetColor({1, 1, 1, 0.5f});
      },
      [&] { button->SetInteractable(false); },
      [&] { text->SetText("Défié"); },
      [&] { text->SetStyle({.font = Font::Black, .size = 50, .color = Rgb(0xFF0000)}); },
      [&] { text->SetAlign(Align::Right); },
      [&] { text->SetAlign(Align::Right, VerticalAlign::Top); },
      [&] { text->SetShadow(Rgb(0, 50), 3); },
      [&] { text->SetLowColor(Rgb(0xFF7A3D)); },
      [&] { text->SetEdge(Rgb(0x4A0F14), 6); },
      [&] { text->SetGrey(true); },
      [&] {
        text->SetLetters({{{0, 10}, 20}});
      },
      [&] { text->SetEnabled(false); },
      [&] { image->SetColor(Rgb(0x00FF00)); },
      [&] { image->SetFillAmount(0.5f); },
      [&] {
        image->SetSprite(MakeSprite({0, 0, 255}));
      },
      [&] { image->SetGrey(true); },
      [&] {
        raw->SetTexture(MakeSprite({255, 0, 0})->texture);
      },
      [&] { toggle->SetOn(false); },
      [&] { bar->SetValue(0.5f); },
      [&] { bar->SetHandleSize(0.5f); },
      [&] { column->SetSpacing(10); },
      [&] {
        column->Owner()->SetSize({150, 1600}), Add<Mask>(column);
      },
  };
  int number = 0;
  for (auto& change : changes) {
    DrawList before = list.Get();
    change();
    engine.Step(0);
    EXPECT_TRUE(list.IsTrue()) << "change " << number << " is not noted";
    EXPECT_FALSE(list.Get() == before) << "change " << number << " shows nothing";
    ++number;
  }
  uint64_t noted = engine.Changes();
  group->SetAlpha(0.5f);
  text->SetText("Défié");
  bar->SetValue(0.5f);
  engine.Step(0);
  EXPECT_EQ(engine.Changes(), noted) << "what stays as it is costs nothing";
}

TEST(ShownList, RowsThatAreReplacedAreNeverSeenBesideTheNewOnes) {
  Engine engine;
  ShownList list;
  auto* column = Make<VerticalLayout>(engine.DrawOrder().front());
  auto* old = Make<Image>(column, {0, 0, 0, 100});
  engine.Step(0);
  DrawList oneRow = list.Get();
  Destroy(old->Owner());
  Make<Image>(column, {0, 0, 0, 100});
  engine.Step(0);
  EXPECT_TRUE(list.Get() == oneRow);
}

}  // namespace
