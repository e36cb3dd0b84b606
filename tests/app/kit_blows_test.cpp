#include "app/kit.hpp"
#include "app/visits/hand.hpp"
#include "engine/controls/button.hpp"
#include "engine/object/scene.hpp"
#include "support/finger.hpp"
#include "support/log_recorder.hpp"
#include "support/no_exceptions.hpp"
#include "support/shown_list.hpp"

namespace {

TEST(BlowsPage, TakesATapOnEachButtonAndBeginsAnewAfterTheVerdict) {
  engine::Engine engine;
  LogRecorder log;
  NoExceptions exceptions;
  ShownList list;
  zolvek::app::Hand hand;
  auto run = [&](double seconds) {
    for (double time = 0; time < seconds; time += 0.05) engine.Step(0.05f);
  };
  auto tap = [&](const engine::Button* button) {
    engine::Rect place = PlaceOf(button->Owner());
    Finger().Tap(place.Center().x, place.Center().y);
    run(0.1);
  };
  skin::RegisterKitPages(zolvek::app::LaterKitPages());
  engine::scenes::Load("kit/blows");
  run(0.2);

  auto buttons = engine::scenes::FindAll<engine::Button>();
  std::erase_if(buttons, [](auto* button) { return !button->_label; });  // those of the cards
  ASSERT_EQ(buttons.size(), 16u);
  for (auto* button : buttons) tap(button);
  run(3);
  EXPECT_GE(*hand.NumberOf("enemy damage"), 90);
  uint64_t changes = engine.Changes();
  run(0.1);
  EXPECT_EQ(engine.Changes(), changes) << "the page doesn't come to rest";
  EXPECT_TRUE(list.IsTrue());

  tap(buttons[2]);  // a blow without damage
  run(1);
  EXPECT_EQ(hand.NumberOf("enemy damage"), 0);
  EXPECT_EQ(log.Errors(), std::vector<std::string>());
}

}  // namespace
