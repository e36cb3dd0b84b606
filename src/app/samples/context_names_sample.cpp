#include "app/samples/context_names_sample.hpp"

#include "engine/ui/text.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"

namespace zolvek::sample {

void SAMPLE_CurrentContextNamesRetriever::OnFirstFrame() {
  _sceneSwitcherSystem = system::Get<system::scene::ISceneSwitcherSystem>();
  _sceneSwitcherSystem->OnNewContextLoaded().Add(this, &SAMPLE_CurrentContextNamesRetriever::ShowNames);
}

void SAMPLE_CurrentContextNamesRetriever::ShowNames(system::scene::ContextScenes& context) {
  _contextScenesNameText->SetText(context.Name());
  std::string paths;
  for (const std::string& path : context.GetAllScenesPath()) paths += path + "\n";
  _typedScenesNameListText->SetText(paths);
}

}  // namespace zolvek::sample
