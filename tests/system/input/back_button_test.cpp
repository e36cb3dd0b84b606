/*
 * Presses the back key in a running world and checks who receives it: the latest subscriber that
 * still exists, or, when there is none, a popup that asks whether to quit.
 */
#include "support/world.hpp"
#include "system/input/back_button_system.hpp"
#include "system/screens/infos_popup_approve.hpp"

using namespace zolvek::system;
using zolvek::ui::controller::PopupApproveServerSceneParameter;

namespace {

struct Screen : engine::Object {
  int pressed = 0;
  void Back() { ++pressed; }
};

TEST(BackButton, BelongsToTheScreenThatAskedLast) {
  World world;
  RegisterBackButton(world.Registration());
  World::TypedScene& popup = world.Scene(zolvek::ui::popup::ApprovePopupScene().ScenePath());
  world.Launch(world.Context("menu", {{&popup}}));
  world.Run();
  // Reading the trace empties it, so later checks see what the key presses caused.
  world.Trace();
  // A press and its release take a frame each, so two calls count as two presses.
  auto press = [&] {
    world.engine.GetInput().Press(engine::Key::Escape);
    world.Run(1);
    world.engine.GetInput().Release(engine::Key::Escape);
    world.Run(1);
  };
  auto keys = Get<input::IBackButtonSystem>();

  Screen below;
  {
    Screen above;
    keys->SubscribeToBackButtonSystem({&below, &Screen::Back});
    keys->SubscribeToBackButtonSystem({&above, &Screen::Back});
    press();
    press();
    EXPECT_EQ(above.pressed, 2);
  }  // it forgets to give the key back
  // The newer screen was destroyed without unsubscribing; its entry is passed over and the key
  // goes to the older one.
  press();
  EXPECT_EQ(below.pressed, 1);
  EXPECT_TRUE(world.Trace().empty());

  keys->UnsubscribeToBackButtonSystem({&below, &Screen::Back});
  press();
  EXPECT_EQ(world.Trace(), (std::vector<std::string>{"popup/approve builds", "popup/approve opens"}));
  auto& infos = world.engine.Assets().Shared<PopupApproveServerSceneParameter>().Infos;
  EXPECT_EQ(infos.ContentServerKey.Key, "_QUITTER_JEU");
  infos.DeclineButton->ButtonAction();
  EXPECT_FALSE(world.engine.IsQuitting());
  infos.ApproveButton->ButtonAction();
  EXPECT_TRUE(world.engine.IsQuitting());
}

}  // namespace
