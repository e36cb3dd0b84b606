/*
 * Checks small widgets one by one: a number selector, a flying gift, a button, a pretend server
 * call and rectangles that size themselves. Time passes only when a test runs frames through the
 * fixture, so each result belongs to a known moment.
 */
#include <gtest/gtest.h>

#include "engine/object/scene.hpp"
#include "support/finger.hpp"
#include "ui/widgets/buttons.hpp"
#include "ui/widgets/fake_server_wait.hpp"
#include "ui/widgets/layout.hpp"
#include "ui/widgets/number_selector.hpp"
#include "ui/widgets/object_receive_animation.hpp"

using namespace engine;
using namespace zolvek::extension::runtime::ui::layout;

namespace {

class SmallWidgets : public testing::Test {
 protected:
  SmallWidgets() { SetPlace(screen, {}); }
  void Pass(float seconds) {
    // Runs whole frames of 0.02 seconds, so the time is rounded up: 0.95 takes 48 frames.
    for (; seconds > 0; seconds -= 0.02f) engine.Step(0.02f);
  }
  Engine engine;
  SceneObject* screen = NewSceneObject("screen");
};

TEST_F(SmallWidgets, ANumberStaysInItsRange) {
  zolvek::ui::generic::NumberSelector number;
  number._textValue = Make<Text>(screen);
  number.SetValue(0);
  number.DecreaseValue();
  // The range starts at 1, so neither 0 nor a step down gets below it.
  EXPECT_EQ(number.Value(), 1);
  number.SetValue(50);
  number.IncreaseValue();
  EXPECT_EQ(number.Value(), 50);
  number.SetMaxTo(10);
  // A lower maximum also pulls the present value down, from 50 to 10, and rewrites the text.
  EXPECT_EQ(number._textValue->GetText(), "10");
}

TEST_F(SmallWidgets, AGiftFliesFromItsOriginToItsCounter) {
  auto* gift = Instantiate(zolvek::ui::BuildObjectReceiveAnimation, screen);
  int ends = 0;
  for (int flight = 1; flight <= 2; ++flight) {
    gift->SetupOrigin(Group(screen, {500, 900, 100, 100}));
    gift->SetupTarget(Group(screen, {float(flight) * 100, 50, 100, 100}));
    gift->AddOnAnimationEnd({gift, [&] { ++ends; }});
    gift->Build();
    gift->Animate();
    EXPECT_NEAR(PlaceOf(gift->_current.get()).Center().y, 950, 1);
    Pass(0.95f);
    // Just before the flight ends the gift is within 3 of the counter's middle, 150 on the first
    // flight and 250 on the second.
    EXPECT_NEAR(PlaceOf(gift->_current.get()).Center().x, flight * 100 + 50, 3);
    Pass(0.1f);
    // A callback is added for each flight. If the first one were kept, the second flight would
    // bring the count to 3.
    EXPECT_EQ(ends, flight);
    gift->Close();
  }
}

TEST_F(SmallWidgets, AButtonThatIsNotInteractableSaysNothing) {
  auto* button = Add<ButtonCallback>(Make<Graphic>(screen));
  std::string heard;
  button->_onPressed.Add({button, [&] { heard += "press "; }});
  button->_onClick.Add({button, [&] { heard += "click"; }});
  Finger().Tap(10, 10);
  button->Interactable = false;
  Finger().Tap(10, 10);
  // The second tap adds nothing, neither the press nor the click.
  EXPECT_EQ(heard, "press click");
}

TEST_F(SmallWidgets, AFakeCallAnswersOrTimesOut) {
  auto* server = Make<zolvek::ui::placeholder::FakeServerWait>(screen);
  // The limit is 3 seconds, so a wait of 5 times out, while -1 is answered.
  for (auto [wait, expected] : {std::pair{-1.f, "answer"}, {5.f, "time-out"}}) {
    std::string outcome;
    server->CallServer({}, {server, [&] { outcome += "answer"; }}, {server, [&] { outcome += "time-out"; }},
                       wait, 3);
    // Six seconds is longer than both the wait and the limit, so an answer that came after the
    // time-out would be added to the outcome and fail the test.
    Pass(6);
    EXPECT_EQ(outcome, expected);
  }
}

TEST_F(SmallWidgets, RectanglesFollowTheirMeasures) {
  auto* follower = Make<FixedParentSize>(Group(screen, {0, 0, 300, 80}), {0, 0, 100, 50});
  follower->_toChange = follower->Owner();
  follower->_parent = follower->Owner()->Parent();
  follower->_clampWhenApplyHomotetie = true;
  auto* fixed = Group(screen, {0, 0, 100, 50})->AddWith<FixedSize>([](FixedSize& size) {
    size._priority = FixedSize::Priority::HORIZONTAL;
  });
  auto* half = Make<FixedWidthParentPercent>(Group(screen, {0, 0, 400, 80}), {0, 0, 10, 10});
  half->_widthPercent = 0.5f;
  auto* growing = Make<ChangeHeightFromTextContent>(screen, {0, 0, 10, 10});
  growing->_toScale = growing->Owner();
  growing->_text = Add<Text>(growing);
  growing->_text->SetText(std::string(500, 'a'));
  growing->UpdateSizeFromContent();
  // This is a single frame, and the sizes must be right after it.
  Pass(0.02f);
  EXPECT_EQ(follower->Owner()->Size(), Vector2(230, 80));
  // The width leads and the height follows in the same ratio: 100 by 50 becomes 200 by 100.
  EXPECT_EQ(fixed->Owner()->Size(), Vector2(200, 100));
  // Half of the parent's width of 400.
  EXPECT_EQ(half->Owner()->Size().x, 200);
  EXPECT_NEAR(growing->Owner()->Size().y, 215, 0.01f);
}

}  // namespace
