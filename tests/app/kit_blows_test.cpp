#include "app/kit.hpp"
#include "app/visits/hand.hpp"
#include "engine/controls/button.hpp"
#include "engine/object/scene.hpp"
#include "engine/ui/text.hpp"
#include "support/log_recorder.hpp"
#include "support/no_exceptions.hpp"
#include "support/shown_list.hpp"

namespace {

TEST(BlowsPage, TakesATapOnEachButtonAndBeginsAnewAfterAVerdict) {
  engine::Engine engine;
  LogRecorder log;
  NoExceptions exceptions;
  ShownList list;
  zolvek::app::Hand hand;
  auto run = [&](double seconds) {
    for (double time = 0; time < seconds; time += 0.05) engine.Step(0.05f);
  };
  skin::RegisterKitPages(zolvek::app::LaterKitPages());
  engine::scenes::Load("kit/blows");
  run(0.2);

  std::vector<std::string> names;
  for (auto* button : engine::scenes::FindAll<engine::Button>())
    if (button->_label) names.push_back(button->_label->GetText());
  for (const std::string& name : names) {
    hand.Tap(name);
    run(0.1);
  }
  run(3);
  EXPECT_GE(*hand.NumberOf("enemy damage"), 90);
  uint64_t changes = engine.Changes();
  run(0.1);
  EXPECT_EQ(engine.Changes(), changes) << "the page doesn't come to rest";
  EXPECT_TRUE(list.IsTrue());

  hand.Tap("Coup paré");
  run(1);
  EXPECT_EQ(hand.NumberOf("enemy damage"), 0);
  EXPECT_EQ(log.Errors(), std::vector<std::string>());
}

}  // namespace
