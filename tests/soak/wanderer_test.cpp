#include "support/wandering/wanderer.hpp"

#include <climits>
#include <fstream>

#include "data/player/local_player_account_service.hpp"
#include "engine/base/random.hpp"
#include "engine/controls/button.hpp"
#include "engine/ui/text.hpp"
#include "server/match/rigging.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "support/environment.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace {

// Between them they have every screen within a few taps.
const char* const kPlayers[] = {
    "{}",
    R"({"tutorial": []})",
    R"({"name": "Apprentie", "deck": [182, 101, 111, 121, 131], "tutorial": ["welcome", "first_game"]})",
    R"({"name": "Fauché", "cash": 0, "coins": 0, "keys": 0, "deck": [103, 153, 183, 213, 233], "past_games": 3,
        "mails": [], "invitations": []})",
    R"({"name": "Riche", "level": 27, "cash": 900000, "coins": 9000, "league": 9, "past_games": 12,
        "cards": [143, 163, 173, 183, 193, 202, 223], "items": [2, 3, 7, 1, 2], "fragments": {"2": 900, "5": 400},
        "set": {"card_statistics": {"101": {"nb_kills": 12, "cumul_degats": 499, "beaten": {"141": 4},
                                            "beaten_by": {"133": 2}}}}})",
    R"({"name": "Cheffe", "level": 9, "points": 1200, "clan": "Les Dés Pipés", "clan_role": "leader",
        "clan_applicants": [105], "clan_challenger": 104, "quest_deeds": {"play": 12, "win": 3},
        "friends": [102, 103, 104], "challenges": [104], "deck": [103, 153, 183, 213, 233]})",
    R"({"name": "Recrue", "level": 5, "cash": 9000, "clan": "Les Veilleurs", "friends": [102, 105, 107],
        "survival": {"wins": 7, "losses": 2}, "past_games": 2})",
    R"({"name": "Gâtée", "level": 11, "xp": 1100, "coins": 2000, "cash": 20000, "league": 8, "league_move": "up",
        "gift": 5, "boosters": [1, 3], "survival_ended": 9, "mails": [{"title": "Tiens", "text": "Pour toi",
        "attachments": [{"type": "booster", "id_booster": 1, "quantity": 1}, {"type": "item", "item_id": 3, "quantity": 1},
        {"type": "seal", "id_seal": 3, "quantity": 40}, {"type": "card_extra_dice", "id_card": 101, "quantity": 1}]}]})",
    R"({"name": "Maître", "level": 40, "coins": 500, "keys": 1, "points": 2100, "league_move": "season",
        "deck": [103, 153, 183, 213, 233], "friends": [101, 104]})",
};

// Chests and trophies are for winners.
engine::ValueTable SureVictories(int seed) {
  constexpr int kYellow = 2, kBlack = 3;
  return {{"seed", seed},
          {"dice", engine::ValueList(200, kBlack)},
          {"foe_dice", engine::ValueList(200, kYellow)},
          {"foe_deck", engine::ValueList(5, 201)}};
}

// For scripts/soak, which adds up what all its processes have seen.
void WriteTally(const Wanderer::Diary& diary, engine::Engine& engine) {
  const char* path = std::getenv("SOAK_TALLY");
  if (!path) return;
  std::ostringstream lines;
  lines << "walks\t1\nsteps\t" << diary.steps << "\nmatches\t" << diary.matches << "\nwhole matches\t"
        << diary.wholeMatches << "\ncomparisons\t" << diary.comparisons << "\n";
  for (auto& [scene, build] : engine.Recipes())
    lines << scene << "\t" << diary.scenes.contains(scene) << "\n";
  std::ofstream(path, std::ios::app) << lines.str();
}

// scripts/soak asks for more and longer walks than every run of the tests makes.
struct Walks : testing::TestWithParam<int> {};

TEST_P(Walks, FindNothing) {
  using enum Wanderer::Weather;
  constexpr Wanderer::Weather kWeathers[] = {Fair, Foul, Fair, FoulInMenus};
  int seed = GetParam();
  engine::random::Seed(seed);
  WholeClient client;
  client.server->StartPlayersAs(kPlayers[seed % std::size(kPlayers)]);
  client.server->Do([&](server::World& world) {
    RigMatches(world, seed / 9 % 2 ? engine::ValueTable{{"seed", seed}} : SureVictories(seed));
    world.startState.AsTable().Set("luck", seed);
  });
  if (bool sparesPictures = seed % 7 > 0; sparesPictures)  // they cost more than all the rest
    client.server->faults.Next(server::Fault::Refuse, server::Faults::kPictures, INT_MAX);
  Wanderer wanderer(client, seed, kWeathers[seed % std::size(kWeathers)]);
  if (bool skipsLogIn = seed % 5 > 0; skipsLogIn) client.Tap("_PLAY_NOW");
  EXPECT_TRUE(wanderer.Walk(FromEnvironment("STEPS", 40)));
  WriteTally(wanderer.diary, *client.engine);
}

INSTANTIATE_TEST_SUITE_P(Seeds, Walks, testing::Range(0, SoakRuns(4)));

// ---- the wanderer does find what is wrong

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
TEST(ThePatientPlayer, GetsHomePastAnUnknownGift) {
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
  Wanderer::Weather weather = Wanderer::Weather::Still;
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
    {"CashThatTheServerNeverGave",
     [] {
       zolvek::system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player.SetSoftCurrency(7);
     },
     "balances is 7 ", 0, Wanderer::Weather::Foul},
};

struct TheWanderer : testing::TestWithParam<Planted> {};

TEST_P(TheWanderer, Finds) {
  InMenu client;
  GetParam().plant();
  testing::AssertionResult walk = Wanderer(client, 1, GetParam().weather).Walk(GetParam().steps);
  EXPECT_FALSE(walk);
  EXPECT_NE(std::string(walk.message()).find(GetParam().finding), std::string::npos) << walk.message();
}

INSTANTIATE_TEST_SUITE_P(Planted, TheWanderer, testing::ValuesIn(kPlanted),
                         [](auto& info) { return info.param.name; });

}  // namespace
