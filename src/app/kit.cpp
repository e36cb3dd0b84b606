#include "app/kit.hpp"

#include "app/pictures.hpp"
#include "engine/object/scene.hpp"
#include "skin/kit_pages.hpp"

namespace zolvek::app {

using namespace engine;

void RegisterKit() {
  skin::RegisterKitPages();
}

void OpenKit() {
  scenes::Load("kit/blocks");
}

void VisitKit(Visitor& visitor) {
  for (const char* page : {"blocks", "cards", "question"}) {
    auto opened = scenes::Load(std::string("kit/") + page);
    visitor.Play(0.1f);
    visitor.Save(std::string("kit-") + page);
    scenes::Unload(opened->Scene());
    visitor.Play(0.1f);
  }
}

}  // namespace zolvek::app
