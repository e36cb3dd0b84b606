#include "app/visits/tour.hpp"

#include "app/features.hpp"
#include "engine/object/engine.hpp"

namespace zolvek::app {

void Tour::WithoutLaunch(std::string name, Go go) {
  visits.push_back({std::move(name), std::move(go)});
}

void Tour::FromLaunch(std::string name, Go go, std::string state) {
  WithoutLaunch(std::move(name), [go, state](Visitor& visitor) {
    visitor.TellServer("stop&oldest=0&maintenance=0");  // whatever an earlier visit has left
    visitor.TellServer("start", state);
    StartClient();
    go(visitor);
  });
}

void Tour::FromHome(std::string name, Go go, std::string state) {
  auto goFromHome = [go](Visitor& visitor) {
    visitor.GoHome();
    go(visitor);
  };
  FromLaunch(std::move(name), goFromHome, std::move(state));
}

Tour WholeTour() {
  engine::Engine engine;  // a feature may ask it for its scenes
  Tour tour;
  for (auto* feature :
       {VisitKit, VisitLogin, VisitHome, VisitMenu, VisitAroundMatch, VisitTable, VisitCollection, VisitShop,
        VisitModes, VisitFriends, VisitMail, VisitClans, VisitQuests, VisitTutorial})
    feature(tour);
  return tour;
}

}  // namespace zolvek::app
