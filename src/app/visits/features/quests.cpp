/*
 * Pictures the clan quests in three situations: done by the player, done by others, and none.
 */
#include "app/visits/tour.hpp"
#include "app/visits/visitor.hpp"

namespace zolvek::app {

static void SeeQuests(Visitor& visitor) {
  visitor.Tap("_HOME_QUESTS");
  visitor.WaitFor("_CLAN_QUEST_CLAIM");
  // Claims the first objective before the picture, so the page shows it claimed beside the one
  // still open.
  visitor.Tap("objective 1/_CLAN_QUEST_CLAIM");
  visitor.Save("quests");
  visitor.Tap("_CLAN_QUEST_WIN");
  visitor.Save("quests-objective");
  visitor.Tap("objective popup/confirm");
  visitor.Save("quests-all-done");
}

static void SeeQuestsOfOthers(Visitor& visitor) {
  visitor.Tap("_HOME_QUESTS");
  visitor.Save("quests-done-by-others");
}

static void SeeNoQuests(Visitor& visitor) {
  visitor.Tap("_HOME_QUESTS");
  visitor.Save("quests-none");
}

void VisitQuests(Tour& tour) {
  tour.FromHome("quests/own", SeeQuests,
                R"({"clan": "Les Dés Pipés", "quest_deeds": {"play": 12, "win": 3}})");
  // With "from", the deeds belong to member 122 and not to the player.
  tour.FromHome(
      "quests/others", SeeQuestsOfOthers,
      R"({"clan": "Les Veilleurs", "quest_deeds": {"from": 122, "play": 4, "win": 2, "damage": 310}})");
  // No state is given, and so no clan, which leaves the page without quests.
  tour.FromHome("quests/none", SeeNoQuests);
}

}  // namespace zolvek::app
