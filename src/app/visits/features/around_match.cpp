#include "app/visits/table_player.hpp"
#include "app/visits/tour.hpp"
#include "app/visits/visitor.hpp"

namespace zolvek::app {

static void SeeTips(Visitor& visitor) {
  for (const char* picture : {"match-loading", "match-loading-seals", "match-loading-guilds"}) {
    visitor.Tap("_HOME_FIGHT");
    visitor.Save(picture);
    visitor.Tap("_SEARCH_CANCEL");
  }
}

static void SeeResult(Visitor& visitor) {
  visitor.Tap("_HOME_FIGHT");
  TablePlayer(visitor).PlayMatch();
  visitor.WaitFor("_RESULT_OWN_CARDS");
  visitor.Wait(1);
  visitor.Save("match-result");
}

void VisitAroundMatch(Tour& tour) {
  tour.FromHome("around/loading", SeeTips);
  tour.FromHome("around/result", SeeResult);
}

}  // namespace zolvek::app
