#pragma once
#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "system/names.hpp"

namespace zolvek::sample {

// How to hear of each new context: shows its name and its scenes.
class SAMPLE_CurrentContextNamesRetriever : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _contextScenesNameText, _typedScenesNameListText;

  void OnFirstFrame() override;

 private:
  void ShowNames(system::scene::ContextScenes& context);
  engine::Ref<system::scene::ISceneSwitcherSystem> _sceneSwitcherSystem;
};

}  // namespace zolvek::sample
