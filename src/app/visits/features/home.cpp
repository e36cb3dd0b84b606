/*
 * Pictures the home page, its tabs and the level-up. Two effects that would normally need a won
 * match are set off by hand: SeeHomePage writes the points into the page's parameter and publishes
 * the message that makes coins fly.
 */
#include "contracts/menu/home.hpp"
#include "app/visits/tour.hpp"
#include "app/visits/visitor.hpp"
#include "contracts/menu/header.hpp"
#include "engine/object/scene.hpp"
#include "skin/tiles/league_medal.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

namespace zolvek::app {

static void SeeHomePage(Visitor& visitor) {
  for (const char* picture : {"home", "home-second-banner", "home-third-banner"}) {
    visitor.Save(picture);
    // Gives the banner time to move on before the next picture.
    visitor.Wait(2.7);
  }
  visitor.Tap("shop tab");
  visitor.Wait(1);
  // Written while the shop is shown, so the fight page finds the 24 points when its tab is opened
  // again.
  ui::Parameter<ui::controller::FightPageServerScenesData>().IncreasedDecreasedElo = 24;
  visitor.Tap("fight tab");
  visitor.SaveStrip("home-points-won", 1.8);
  // Needs a medal in the scene, as front() on an empty list is undefined; the fight tab is open by
  // now.
  engine::SceneObject* medal = engine::scenes::FindAll<skin::MedalFace>().front()->Owner();
  system::Get<system::MessageHub>()->Publish(ui::controller::AnimateSoftToTargetMessage{{medal, 150}});
  visitor.SaveStrip("home-coins-fly", 1);
}

static void SeeTabs(Visitor& visitor) {
  visitor.Save("home-beginner");
  visitor.Tap("shop tab");
  visitor.SaveStrip("tab-changes", 0.5);
  for (std::string tab : {"shop", "cards", "survival", "clan"}) {
    visitor.Tap(tab + " tab");
    visitor.Save("tab-" + tab);
  }
}

static void SeeLevelUp(Visitor& visitor) {
  visitor.Tap("_PLAY_NOW");
  visitor.WaitFor("_LEVEL_UP_TITLE");
  visitor.Save("level-up");
}

void VisitHome(Tour& tour) {
  tour.FromHome(
      "home/page", SeeHomePage,
      R"({"name": "Mirelle", "level": 27, "xp": 1640, "keys": 4, "cash": 12450, "coins": 380, "league": 9})");
  tour.FromHome("home/tabs", SeeTabs);
  tour.FromLaunch("home/level-up", SeeLevelUp, R"({"name": "Mirelle", "level": 11, "xp": 1100})");
}

}  // namespace zolvek::app
