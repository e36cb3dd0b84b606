#include <gtest/gtest.h>

#include "engine/render/texture.hpp"
#include "engine/ui/image.hpp"
#include "skin/controls/die.hpp"
#include "skin/controls/pickers.hpp"
#include "skin/controls/switch.hpp"
#include "skin/tiles/chat_bubble.hpp"
#include "skin/tiles/person_row.hpp"
#include "support/finger.hpp"
#include "support/shown_list.hpp"

using namespace engine;
using namespace skin;

namespace {

struct Blocks : testing::Test {
  Engine engine;
  ShownList list;
  SceneObject* canvas = engine.DrawOrder().front();
  Finger finger;
};

TEST_F(Blocks, ASliderFollowsTheFinger) {
  Slider* slider = MakeSlider(canvas, {100, 100, 460});
  engine.Step(0);
  finger.Press(115, 148);  // the knob reaches beyond the track
  finger.Move(415, 148);
  finger.Release(415, 148);
  EXPECT_NEAR(slider->Value(), 0.75f, 0.001f);
}

TEST_F(Blocks, GlideOnlyOnceTheyAreSeenAndThenRest) {
  Switch light = MakeSwitch(canvas, {100, 100});
  Die* die = MakeDie(canvas, {100, 300, 133, 133});
  light.face->SetOn(true);
  die->SetMark(dice::Mark::Kept);
  EXPECT_EQ(engine.UpdatingCount(), 0u);
  engine.Step(0);
  const DrawList on = list.Get();

  for (bool now : {false, true}) {
    light.face->SetOn(now);
    die->SetMark(now ? dice::Mark::Kept : dice::Mark::None);
    engine.Step(0.05f);
    EXPECT_EQ(engine.UpdatingCount(), 2u);
    EXPECT_TRUE(list.IsTrue());
    engine.Step(0.1f);
    EXPECT_EQ(engine.UpdatingCount(), 0u);
    EXPECT_EQ(list.Get() == on, now);
  }
}

TEST_F(Blocks, ABubbleThatIsUsedAgainFitsItsNewWordsAndSide) {
  ChatBubble bubble = MakeChatBubble(Group(canvas, {40, 0, 1000, 100}));
  bubble.body->SetText(
      "La prochaine fois, je garde mes dés rouges pour la dernière manche, et tu verras bien.");
  float tall = bubble.Arrange(false, true);
  Rect box = PlaceOf(bubble.box->Owner()), buttons = PlaceOf(bubble.buttons);
  EXPECT_EQ(box, (Rect{40, 0, 820, tall}));
  EXPECT_GE(buttons.y, PlaceOf(bubble.body->Owner()).y + bubble.body->PreferredHeight());
  EXPECT_LT(buttons.y + buttons.height, tall);

  bubble.body->SetText("Oui");
  EXPECT_LT(bubble.Arrange(true), tall / 2);
  EXPECT_EQ(PlaceOf(bubble.box->Owner()).Right(), 1040);
  EXPECT_LT(bubble.box->Owner()->Size().x, 200);
}

TEST_F(Blocks, AnAvatarsPictureIsCutRoundAndNotSqueezed) {
  Image* picture = AddPicture(Make<Avatar>(canvas, {0, 0, 100, 100}));
  auto wide = std::make_shared<Texture>("wide", Pixels{4, 2, std::vector<Color32>(8)});
  picture->SetSprite(std::make_shared<Sprite>(Sprite{"", wide}));
  engine.Step(0);
  const DrawRun& run = list.Get().runs.back();
  ASSERT_EQ(run.texture, wide->Id());
  for (size_t i = size_t(run.firstQuad) * 4; i < list.Get().vertices.size(); ++i) {
    const Vertex& vertex = list.Get().vertices[i];
    Vector2 fromMiddle = vertex.position - Vector2{50, 50};
    EXPECT_LE(fromMiddle.Length(), 46.01f);
    EXPECT_NEAR(vertex.uv.x, 0.5f + fromMiddle.x / 184, 0.001f);
    EXPECT_NEAR(vertex.uv.y, 0.5f + fromMiddle.y / 92, 0.001f);
  }
}

}  // namespace
