#include "ui/animation/animate_time_line.hpp"

#include "engine/object/engine.hpp"

using zolvek::extension::runtime::ui::animate::timeline::AnimateTimeLine;
using Words = std::vector<std::string>;

namespace {

struct TimeLines : testing::Test {
  engine::Engine engine;
  engine::SceneObject* object = engine::NewSceneObject("effect");
  AnimateTimeLine* line = object->Add<AnimateTimeLine>();
  Words seen;

  TimeLines() {
    line->_endAnimationTime = 1;
    for (auto& [name, time] : std::vector<std::pair<const char*, float>>{
             {"hit", 0.f}, {"number", 0.5f}, {"sound", 0.5f}, {"too late", 1.f}}) {
      line->_actions.push_back({name, time, {}});
      Note(line->_actions.back().CorvoActions, name);
    }
    Note(line->_closeActions, "closes");
    line->SetupTimeLine({object, [this] { seen.push_back("ends"); }});
  }
  void Note(engine::Event<>& event, std::string name) {
    event.Add(object, [this, name] { seen.push_back(name); });
  }
  Words After(double seconds) {
    for (int i = 0; i < int(seconds * 10); ++i) engine.Step(0.1f);
    return std::exchange(seen, {});
  }
};

TEST_F(TimeLines, DoEachThingInItsTimeAndEndAsTheyAreTold) {
  line->_resetAtEnd = true;
  line->_endAction = AnimateTimeLine::ActionOnEnd::DESTROY;
  EXPECT_EQ(After(1), Words());
  line->Animate();
  EXPECT_EQ(After(0.3), Words{"hit"});
  line->Animate();
  EXPECT_EQ(After(0.8), (Words{"hit", "sound", "number"}));
  engine::Ref<engine::SceneObject> effect = object;
  EXPECT_EQ(After(0.5), (Words{"closes", "ends"}));
  EXPECT_FALSE(effect);
}

TEST_F(TimeLines, PlayOnUntilTheyAreStopped) {
  line->Animate();
  EXPECT_EQ(After(2), (Words{"hit", "sound", "number"}));
  EXPECT_TRUE(line->IsAnimating());
  line->ResetAnimation();
  EXPECT_EQ(After(0.1), Words{"closes"});
  EXPECT_FALSE(line->IsEnabled());
}

}  // namespace
