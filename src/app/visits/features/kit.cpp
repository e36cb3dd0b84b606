#include "app/visits/tour.hpp"
#include "engine/object/scene.hpp"
#include "ui/cards/kit/card_pages.hpp"

namespace zolvek::app {

// Each page is a visit that is named like its scene.
void VisitKit(Tour& tour) {
  for (const std::string& page : skin::KitPages(ui::card::CardKitPages()))
    tour.WithoutLaunch(page, [page](Visitor& visitor) {
      skin::RegisterKitPages(ui::card::CardKitPages());
      engine::scenes::Load(page);
      visitor.Save("kit-" + page.substr(page.find('/') + 1));
    });
}

}  // namespace zolvek::app
