#include "app/kit.hpp"

#include "app/visits/pictures.hpp"
#include "engine/object/scene.hpp"
#include "skin/kit/kit_pages.hpp"

namespace zolvek::app {

using namespace engine;

void RegisterKit() {
  skin::RegisterKitPages();
}

void OpenKit() {
  scenes::Load(skin::KitPages().front());
}

void VisitKit(Visitor& visitor) {
  for (const std::string& page : skin::KitPages()) {
    auto opened = scenes::Load(page);
    visitor.Play(0.1f);
    visitor.Save("kit-" + page.substr(page.find('/') + 1));
    scenes::Unload(opened->Scene());
    visitor.Play(0.1f);
  }
}

}  // namespace zolvek::app
