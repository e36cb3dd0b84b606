#include "app/visits/tour.hpp"

#include "app/features.hpp"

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

}  // namespace zolvek::app
