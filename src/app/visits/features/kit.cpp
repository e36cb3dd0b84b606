#include "app/kit.hpp"
#include "app/visits/tour.hpp"
#include "engine/object/scene.hpp"

namespace zolvek::app {

// Each page is a visit that is named like its scene. The server's texts are there before the log-in.
void VisitKit(Tour& tour) {
  for (const std::string& page : skin::KitPages(LaterKitPages()))
    tour.FromLaunch(page, [page](Visitor& visitor) {
      visitor.WaitFor("_PLAY_NOW");
      skin::RegisterKitPages(LaterKitPages());
      engine::scenes::Load(page);
      visitor.Save("kit-" + page.substr(page.find('/') + 1));
    });
}

}  // namespace zolvek::app
