/*
 * Turns a page number into build, display and hide events for the scenes of a group of pages, and
 * locks or unlocks the optional scenes beside them. It opens nothing itself: pages go through the
 * scene switch messenger, optional scenes through messages on the hub. Initialize has to come
 * before the other calls that send, as they use both without a check. No page number is
 * remembered, so each call stands alone.
 */
#include "system/screens/orchestrator_typed_scene.hpp"

#include "system/registry/message_hub.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/typed_scene.hpp"

namespace zolvek::ui::controller {

std::string SwitchableTypedScene::ToString() const {
  return TypedScene->Name() + "can" + (ShouldUnlockScene ? "" : "not") + "show optional scenes";
}

void OrchestratorTypedScene::Initialize(
    system::scene::messenger::ISceneSwitchEventMessenger* sceneSwitchEventMessenger,
    system::MessageHub* messenger) {
  _sceneSwitchEventMessenger = sceneSwitchEventMessenger;
  _messenger = messenger;
}

void OrchestratorTypedScene::BuildSceneIndex(int index) const {
  // A number outside the list is ignored here, while DisplayOneAndHideOther throws on one.
  if (index < 0 || index >= int(_mainTypedScenes.size())) return;
  engine::LogInfo("build " + _mainTypedScenes[index].ToString());
  _sceneSwitchEventMessenger->SendBuildSceneSwitchEvent(*_mainTypedScenes[index].TypedScene);
}

void OrchestratorTypedScene::DisplayOneAndHideOther(int index) const {
  // The lookup is checked and comes first, so a wrong number throws before any event is sent.
  const SwitchableTypedScene& shown = _mainTypedScenes.at(index);
  for (const SwitchableTypedScene& page : _mainTypedScenes) {
    // Compares addresses, not contents: only the entry at this index counts as shown, even if
    // another one equals it. The events go out in page order, so index 1 of three gives hide,
    // display, hide.
    if (&page == &shown) {
      _sceneSwitchEventMessenger->SendDisplaySceneSwitchEvent(*page.TypedScene);
    } else {
      engine::LogInfo("hide " + page.ToString());
      _sceneSwitchEventMessenger->SendHideSceneSwitchEvent(*page.TypedScene);
    }
  }
  // Each page decides anew, so going from a page with optional scenes to one without locks them
  // again.
  if (shown.ShouldUnlockScene)
    ShowOptionalTypedScenes();
  else
    HideOptionalTypedScenes();
}

// The optional scenes keep their state; HideOptionalTypedScenes has to be called for those.
void OrchestratorTypedScene::HideAllController() const {
  for (const SwitchableTypedScene& page : _mainTypedScenes)
    _sceneSwitchEventMessenger->SendHideSceneSwitchEvent(*page.TypedScene);
}

void OrchestratorTypedScene::BuildAllController() const {
  for (const SwitchableTypedScene& page : _mainTypedScenes) {
    engine::LogInfo("attempt to build " + page.ToString());
    _sceneSwitchEventMessenger->SendBuildSceneSwitchEvent(*page.TypedScene);
  }
}

void OrchestratorTypedScene::DisplayAllController() const {
  for (const SwitchableTypedScene& page : _mainTypedScenes) {
    engine::LogInfo("attempt to display " + page.ToString());
    _sceneSwitchEventMessenger->SendDisplaySceneSwitchEvent(*page.TypedScene);
  }
  // With all pages in view the optional scenes are unlocked, whatever ShouldUnlockScene says for
  // the single pages.
  ShowOptionalTypedScenes();
}

void OrchestratorTypedScene::ShowOptionalTypedScenes() const {
  // Unlocking lifts the ban on showing and names this orchestrator as the sender. With an empty
  // list nothing is sent.
  for (auto* scene : _unlockableTypedScenes) _messenger->Publish(UnlockTypedSceneMessage{this, scene});
}

void OrchestratorTypedScene::HideOptionalTypedScenes() const {
  for (auto* scene : _unlockableTypedScenes) _messenger->Publish(LockTypedSceneMessage{this, scene});
}

}  // namespace zolvek::ui::controller
