#include "support/wanderer.hpp"

#include "engine/controls/button.hpp"
#include "engine/ui/text.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace {

int FromEnvironment(const char* name, int usual) {
  const char* asked = std::getenv(name);
  return asked ? std::atoi(asked) : usual;
}

// scripts/soak asks for more and longer walks than every run of the tests makes.
struct Walks : testing::TestWithParam<int> {};

TEST_P(Walks, FindNothing) {
  int seed = GetParam();
  bool startsAtHome = seed % 2 == 1;
  WholeClient client;
  if (startsAtHome) client.GoHome();
  if (seed % 10 != 3) client.server->faults.AtRandom(0.3, seed);
  EXPECT_TRUE(Wanderer(client, seed).Walk(FromEnvironment("STEPS", 40)));
}

INSTANTIATE_TEST_SUITE_P(Seeds, Walks, testing::Range(0, FromEnvironment("SOAK_RUNS", 4)));

// ---- he does find what is wrong

// A screen over all others that is as a scene function would leave it: open, or ready to be opened.
struct PlantedScreen : zolvek::ui::controller::UIController<PlantedScreen> {
  static engine::SceneObject* Add() {
    engine::SceneObject* root = engine::Group(engine::Engine::Current().KeptRoot());
    auto* view = root->Add<zolvek::ui::BaseCanvas>();
    root->Add<PlantedScreen>()->_baseCanvas = view;
    view->_canvasSceneObject = skin::Surface(root, {}, look::HomeSky)->Owner();
    return view->_canvasSceneObject.get();
  }
};

engine::Button* AddButton(engine::SceneObject* screen) {
  return skin::MakeButton(screen, {150, 900, 780, 140}, skin::Kind::Green, {"_OK", "Ok"}).button;
}

void CloseOnClick(engine::SceneObject* screen) {
  AddButton(screen)->_clicked.Add(screen, [screen] { screen->SetActive(false); });
}

// One of its buttons leads on, but only after the other; the back key does nothing.
TEST(ThePatientPlayer, GetsHomePastAGiftThatHeDoesNotKnow) {
  InMenu client(R"({"name": "Lysandre", "cash": 9000})");
  EXPECT_TRUE(client.Reads("Lysandre"));
  EXPECT_EQ(client.Player().SoftCurrency(), 9000);

  engine::SceneObject* gift = PlantedScreen::Add();
  zolvek::system::input::BackKeyHold().Take({gift, [] {}});
  engine::Button* take = skin::MakeButton(gift, {150, 1200, 780, 140}, skin::Kind::Green).button;
  take->SetInteractable(false);
  take->_clicked.Add(gift, [gift] { engine::Destroy(gift); });
  skin::MakeButton(gift, {150, 900, 780, 140}, skin::Kind::Brass)->_clicked.Add(gift, [take] {
    take->SetInteractable(true);
  });
  EXPECT_FALSE(client.IsAtHome());
  EXPECT_TRUE(client.GoToMenu());
}

struct Planted {
  const char* name;
  void (*plant)();
  const char* finding;
  int steps = 10;
};

const Planted kPlanted[] = {
    {"ABindingTakenAway",
     [] {
       for (auto* button : engine::scenes::FindAll<engine::Button>())
         button->_clicked.Clear(), button->Clicked().Clear();
     },
     "nothing is bound to this button"},
    {"AnEmptyRef",
     [] {
       engine::SceneObject* screen = PlantedScreen::Add();
       AddButton(screen)->_clicked.Add(screen, [] { engine::Ref<engine::Text>()->SetText("never set"); });
     },
     "An exception was caught"},
    {"AKeyShownRaw",
     [] {
       engine::SceneObject* screen = PlantedScreen::Add();
       AddButton(screen)->_clicked.Add(screen,
                                       [screen] { screen->GetAll<engine::Text>()[0]->SetText("2 _WINS"); });
     },
     "shows a key"},
    {"AScreenUnderAnOlderOne",
     [] {
       engine::SceneObject *lower = PlantedScreen::Add(), *upper = PlantedScreen::Add();
       CloseOnClick(lower);
       lower->SetActive(false);
       AddButton(upper)->_clicked.Add(lower, [lower] { lower->SetActive(true); });
     },
     "has opened under"},
    {"ABackKeyNeverGivenBack",
     [] {
       zolvek::system::input::BackKeyHold().Take({engine::Engine::Current().KeptRoot(), [] {}});
     },
     "the question whether to quit", 0},
};

struct TheWanderer : testing::TestWithParam<Planted> {};

TEST_P(TheWanderer, Finds) {
  InMenu client;
  GetParam().plant();
  testing::AssertionResult walk = Wanderer(client, 1).Walk(GetParam().steps);
  EXPECT_FALSE(walk);
  EXPECT_NE(std::string(walk.message()).find(GetParam().finding), std::string::npos) << walk.message();
}

INSTANTIATE_TEST_SUITE_P(Planted, TheWanderer, testing::ValuesIn(kPlanted),
                         [](auto& info) { return info.param.name; });

}  // namespace
