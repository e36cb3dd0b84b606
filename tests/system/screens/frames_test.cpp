/*
 * Drives a small game with one scene for each kind of framed screen, and checks what remains
 * visible after back key presses, taps, footer switches and server calls. The fixture builds the
 * scenes and keeps the frames by name. A test shows scenes, acts through the world or the finger,
 * then compares Seen() with the frames it expects. Buttons and footer messages write into heard,
 * so its order tells which screen took a press. Fades and slides need frames to run before their
 * outcome can be read, which Show() and Seen() see to.
 */
#include "system/screens/frames/frames.hpp"

#include "engine/ui/canvas_group.hpp"
#include "skin/controls/button.hpp"
#include "support/finger.hpp"
#include "support/world.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/popups/popup_approve.hpp"
#include "system/screens/popups/popup_wait.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/sound_player_system.hpp"

using namespace zolvek::ui;
using controller::MenuPages;
using zolvek::system::scene::SceneAt;

namespace {

using Words = std::vector<std::string>;

struct Plain : controller::UIController<Plain> {};

// One screen of each kind, from the bottom to the top. Each has a button in its middle that says its name.
struct Frames : testing::Test, engine::Object {
  World world;
  Finger finger;
  Words heard;
  std::map<std::string, engine::Ref<ScreenFrame>> frames;
  const Words names{"home", "shop", "stage", "page", "popup", "gift"};

  // Registrations and scenes come before the launch, which works from them. The drawing order also
  // ranks the two shared popups, last and so above the six scenes built here; names leaves them
  // out because Build() does not make them.
  Frames() {
    zolvek::system::RegisterBackButton(world.Registration());
    zolvek::system::sounds::RegisterSounds(world.Registration());
    popup::RegisterPopups(world.Registration());
    Words order = names;
    order.insert(order.end(), {"popup/approve", "popup/wait"});
    engine::scenes::SetDrawingOrder(order);
    for (const std::string& name : names)
      zolvek::system::scene::BootContext().AddToGroup(
          0, world.Scene(name, [this, name](engine::SceneBuilder& scene) { Build(scene, name); }));
    world.Launch(zolvek::system::scene::BootContext());
    world.Run();
    Hub()->Subscribe<controller::FooterPageOpenerMessage>(this, &Frames::HearOfTab);
  }

  void Build(engine::SceneBuilder& scene, const std::string& name) {
    auto& which = SceneAt(name);
    // A name that matches none of the first five falls through to the gift.
    auto [controller, view, body, frame] = name == "home"    ? AddTab<Plain>(scene, which, MenuPages::FIGHT)
                                           : name == "shop"  ? AddTab<Plain>(scene, which, MenuPages::SHOP)
                                           : name == "stage" ? AddStage<Plain>(scene, which)
                                           : name == "page"  ? AddPage<Plain>(scene, which, {"", "Amis"})
                                           : name == "popup" ? AddPopup<Plain>(scene, which, {.height = 800})
                                                             : AddGift<Plain>(scene, which);
    frames[name] = frame;
    engine::Vector2 middle = body->Size() / 2;
    auto button = skin::MakeButton(body, {middle.x - 200, middle.y - 70, 400, 140}, skin::Kind::Green);
    button->_clicked.Add(this, [this, name] { heard.push_back(name); });
    if (name == "stage") frame->BackKeyPresses(button.button);
    // The inner popup sits in the page's body and has no scene of its own, so tests open it with
    // Open() and not through Show().
    if (name == "page") frames["inner"] = MakeInnerPopup(body, {.height = 600}).frame;
  }
  void HearOfTab(const controller::FooterPageOpenerMessage& message) {
    heard.push_back("tab " + std::to_string(int(message.Content)));
  }
  static engine::Ref<zolvek::system::MessageHub> Hub() {
    return zolvek::system::Get<zolvek::system::MessageHub>();
  }

  void Show(const Words& scenes) {
    for (const std::string& name : scenes) ShowScene(SceneAt(name));
    world.Run();
  }
  // Frames run first so that fades have ended. The map sorts its keys, so the names come out
  // alphabetically whatever the order of showing: shop, then home, gives home, shop.
  Words Seen() {
    world.Run();
    Words seen;
    for (auto& [name, frame] : frames)
      if (frame->Owner()->IsActiveInTree()) seen.push_back(name);
    return seen;
  }
  void Tap(const engine::Component& button) {
    engine::Vector2 middle = PlaceOf(button.Owner()).Center();
    finger.Tap(middle.x, middle.y);
  }
  // The canvas is checked first because the shared parameter may still hold the key of an earlier
  // message. An empty result therefore stands for a closed popup.
  static std::string Told() {
    auto& view = zolvek::system::Get<popup::approve::ControllerPopupApprove>()->View();
    auto& infos = Parameter<controller::PopupApproveServerSceneParameter>().Infos;
    return view._canvasSceneObject->IsActive() ? infos.ContentServerKey.Key : "";
  }
  static engine::SceneObject* WaitCanvas() {
    return zolvek::system::Get<zolvek::controller::PopupWaitUIController>()->View()._canvasSceneObject.get();
  }
};

TEST_F(Frames, EachPressOfTheBackKeyClosesWhatThePlayerSees) {
  popup::Tell({"_HELLO", "Bonjour"});
  Show({"gift", "popup", "page", "shop"});  // each beneath the one before
  frames["inner"]->Open();
  world.PressBack();
  world.Run();
  EXPECT_EQ(Told(), "");
  // The first press took the told message, which is drawn above the rest. This one reaches the
  // gift, which neither closes nor lets the key through to the four frames beneath it.
  world.PressBack();
  EXPECT_EQ(Seen(), (Words{"gift", "inner", "page", "popup", "shop"}));
  HideScene(SceneAt("gift"));
  // One press takes one layer from the top: the popup, then the popup inside the page, then the
  // page itself.
  for (Words left : {Words{"inner", "page", "shop"}, {"page", "shop"}, {"shop"}}) {
    world.PressBack();
    EXPECT_EQ(Seen(), left);
  }
  // The key does not close a tab or a stage: shop sends a footer message, heard as "tab 2", and
  // the stage has its own button pressed.
  world.PressBack();
  Show({"stage"});
  world.PressBack();
  EXPECT_EQ(heard, (Words{"tab 2", "stage"}));

  for (const char* name : {"stage", "shop"}) HideScene(SceneAt(name));
  Show({"home"});
  world.PressBack();
  EXPECT_EQ(Told(), "_QUITTER_JEU");
}

TEST_F(Frames, TakeEveryTouchUntilTheyHaveGone) {
  Show({"home", "page", "popup"});
  finger.Tap(540, 700);  // the paper
  // Four taps of this test land at this height, where the buttons are, and two are heard: this one
  // by the popup and the last by home. The two between them fall while a frame is leaving, and
  // must not reach the screen beneath.
  finger.Tap(540, 960);
  EXPECT_EQ(Seen(), (Words{"home", "page", "popup"}));
  finger.Tap(540, 1800);  // the dim
  finger.Tap(540, 960);   // while it fades
  EXPECT_EQ(Seen(), (Words{"home", "page"}));
  Tap(*frames["page"]->_leaveButton);
  finger.Tap(540, 960);
  EXPECT_EQ(Seen(), Words{"home"});
  finger.Tap(540, 960);
  EXPECT_EQ(heard, (Words{"popup", "home"}));

  Show({"gift"});
  // The same tap beside the paper that closed the popup leaves a gift open.
  finger.Tap(540, 1800);
  EXPECT_EQ(Seen(), (Words{"gift", "home"}));
}

TEST_F(Frames, OpenedAgainWhileTheyFadeTheyStay) {
  Show({"popup"});
  Tap(*frames["popup"]->_leaveButton);
  // Four frames catch the popup in the middle of its fade. Showing it twice afterwards must bring
  // it back to full alpha, and must not be counted, since a single back press closes it.
  world.Run(4);
  Show({"popup", "popup"});
  EXPECT_EQ(frames["popup"]->_sheet->Get<engine::CanvasGroup>()->Alpha(), 1);
  finger.Tap(540, 960);
  EXPECT_EQ(heard, Words{"popup"});
  world.PressBack();
  EXPECT_EQ(Seen(), Words());
}

TEST_F(Frames, ATabOfTheFooterClosesPagesAndSlidesInFromItsSide) {
  Show({"shop", "page"});
  frames["inner"]->Open();
  Hub()->Publish(controller::SwitchMenuMessage{});
  HideScene(SceneAt("shop"));
  ShowScene(SceneAt("home"));
  // Read before a frame has run, so this is where the slide begins; the Seen() below runs the
  // frames that bring the sheet to 0. The sign gives the side: home comes from 120, shop from
  // -120.
  EXPECT_EQ(PlaceOf(frames["home"]->_sheet.get()).x, 120);
  EXPECT_EQ(Seen(), Words{"home"});
  EXPECT_EQ(PlaceOf(frames["home"]->_sheet.get()).x, 0);
  ShowScene(SceneAt("shop"));
  EXPECT_EQ(PlaceOf(frames["shop"]->_sheet.get()).x, -120);
  Show({"page"});
  EXPECT_EQ(Seen(), (Words{"home", "page", "shop"}));
}

// ---- calls that the player waits for

struct Purchase : engine::Yieldable {
  bool KeepWaiting() override { return !ended; }
  bool Success() const { return error == "none"; }
  bool ended = false;
  // Left empty, this is not a success either, since only "none" counts as one.
  std::string error;
};

TEST_F(Frames, ACallIsWaitedForAndItsFailureIsTold) {
  // Success tells nothing and runs then, a known error is told by its own key, and an empty one
  // becomes the connection error. Of the three rounds only the first adds "bought".
  for (auto [error, told] : {std::pair{"none", ""}, {"_TOO_LATE", "_TOO_LATE"}, {"", "_CONNEXION_ERROR"}}) {
    auto purchase = std::make_shared<Purchase>();
    purchase->error = error;
    CallServer(frames["home"].get(), purchase,
               {.then = [this](Purchase&) { heard.push_back("bought"); }, .reason = &Purchase::error});
    world.Run();
    EXPECT_TRUE(WaitCanvas()->IsActive());
    purchase->ended = true;
    world.Run(1);
    EXPECT_FALSE(WaitCanvas()->IsActive());
    EXPECT_EQ(Told(), told);
  }
  EXPECT_EQ(heard, Words{"bought"});
}

TEST_F(Frames, TheWaitPopupStaysWithoutBlinkingUntilTheLastWaitIsOver) {
  popup::Wait first = popup::ShowWait({"", "Connexion"});
  world.Run();
  popup::Wait second = popup::ShowWait({"", "Encore un instant"});
  // The popup is held by both waits, so hiding the first must not close it. Full alpha one frame
  // later shows that no new fade has begun.
  first.Hide();
  world.Run(1);
  EXPECT_TRUE(WaitCanvas()->IsActive());
  EXPECT_EQ(WaitCanvas()->GetAll<engine::CanvasGroup>().at(0)->Alpha(), 1);
  second.Hide();
  EXPECT_FALSE(WaitCanvas()->IsActive());
}

TEST_F(Frames, AContextThatIsLeftTakesNoTapsAndItsWaitsGoWithIt) {
  Show({"page"});
  world.Switcher()->SwitchToContext(zolvek::system::scene::LoginContext());
  world.Run(1);
  finger.Tap(540, 960);
  EXPECT_EQ(heard, Words());
  // This purchase never ends, so the wait popup can only close because the page that asked has
  // gone with its context.
  CallServer(frames["page"].get(), std::make_shared<Purchase>());
  world.Run();
  EXPECT_FALSE(frames["page"]);
  EXPECT_FALSE(WaitCanvas()->IsActive());
}

}  // namespace
