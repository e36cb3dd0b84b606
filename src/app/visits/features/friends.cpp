/*
 * Pictures the friends pages twice, once for a player with only invitations and once for one with
 * ten friends. The second visit also sends a challenge while it runs, to show the notice and the
 * page behind it.
 */
#include "app/visits/tour.hpp"

namespace zolvek::app {

static void SeeFirstFriends(Visitor& visitor) {
  visitor.Tap("_HOME_FRIENDS");
  visitor.Save("friends-none");
  visitor.Tap("_FRIEND_RECRUIT");
  visitor.Save("friends-recruit");
  visitor.PressBackKey();
  visitor.Tap("_FRIEND_ADD");
  visitor.Save("friends-invitations");
  // Part of a name is enough for the search: 103 is called Capucine in the menu visits.
  visitor.Write("_FRIEND_SEARCH_HINT", "Cap");
  visitor.WaitFor("found 103");
  visitor.Save("friends-search");
  visitor.Tap("found 103");
  visitor.Tap("_OUI");
  visitor.Tap("_OK");
  visitor.Save("friends-invited");
}

static void SeeFriends(Visitor& visitor) {
  visitor.Tap("_HOME_FRIENDS");
  visitor.Save("friends");
  visitor.Tap("player 102/statistics");
  visitor.Save("friends-statistics");
  visitor.Tap("close");
  // The state holds a record for 102 only, so 103 shows the statistics of a friend never played
  // against.
  visitor.Tap("player 103/statistics");
  visitor.Save("friends-statistics-none");
  visitor.Tap("close");
  visitor.PressBackKey();
  // Sent after leaving the friends page, so that the notice turns up outside it.
  visitor.TellServer("state", R"({"challenges": [104]})");
  visitor.WaitFor("_FRIEND_DEFIES_YOU");
  visitor.Save("friends-challenge-notice");
  visitor.Tap("challenge notice");
  visitor.Save("friends-challenges");
}

void VisitFriends(Tour& tour) {
  tour.FromHome("friends/first", SeeFirstFriends, R"({"invitations": [101, 106, 113, 120]})");
  tour.FromHome("friends/several", SeeFriends,
                R"({"friends": [102, 103, 104, 105, 106, 107, 111, 115, 117, 122],
    "set": {"challenge_records": {"102": {"nbParties": 8, "nbVictoires": 6, "nbDefaites": 2, "serie": 3}}}})");
}

}  // namespace zolvek::app
