/*
 * Opens the confirmation and wait popups from anywhere and registers their scenes. Questions and
 * messages all end in ShowApprove, which puts the infos into the shared parameter before it shows
 * the scene. The wait popup is counted instead: each Wait holds a share of one cover, and the
 * popup goes when the last share is dropped.
 */
#include "system/screens/popups.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/popups/buttons_popup.hpp"
#include "system/screens/popups/popup_approve.hpp"
#include "system/screens/popups/popup_wait.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::popup {

using approve::InfosPopupApprove;
using system::scene::messenger::ISceneSwitchEventMessenger;

// When the popup is needed again while it still fades away, the answer that was given comes first. It may
// lead to another context, and then the whole request is for the popup there.
void ShowApprove(InfosPopupApprove infos) {
  // Has to run before the infos are stored, since the earlier answer may itself ask for a popup
  // and fill the same parameter.
  if (auto popup = system::Find<approve::ControllerPopupApprove>()) popup->View()._buttons->DoAction();
  Parameter<controller::PopupApproveServerSceneParameter>().Infos = std::move(infos);
  ShowScene(ApprovePopupScene());
}

void Ask(ServerKey question, engine::Callback<> onYes, TextVariables variables) {
  InfosPopupApprove infos{std::move(question), std::move(variables)};
  // The methods return the infos themselves, so the action lands in them directly. No gets none
  // and only closes the popup.
  infos.SetAsAYesNoPopup().ApproveButton->ButtonAction = std::move(onYes);
  ShowApprove(std::move(infos));
}

void Tell(ServerKey message, TextVariables variables, engine::Callback<> onOk, ServerKey button) {
  // Just the approve button is given, active and closing the popup; the decline button stays
  // empty.
  ShowApprove(
      {std::move(message), std::move(variables), {{true, std::move(onOk), std::move(button), {}, true}}});
}

void TellNoAnswerFromServer(engine::Callback<> onOk) {
  InfosPopupApprove infos;
  infos.SetAsNoResponseFromServerError().ApproveButton->ButtonAction = std::move(onOk);
  ShowApprove(std::move(infos));
}

// Hides the popup by its end, so there is no separate count to keep. The messenger is looked up
// then and may already be gone.
struct Wait::Cover {
  ~Cover() {
    if (auto messenger = system::Find<ISceneSwitchEventMessenger>())
      messenger->SendHideSceneSwitchEvent(WaitPopupScene());
  }
};

namespace {
struct CurrentCover : engine::Asset {
  // Weak, so that this entry alone doesn't keep the popup up.
  std::weak_ptr<Wait::Cover> cover;
};
}  // namespace

Wait ShowWait(ServerKey message, WaitLook look) {
  auto& current = Parameter<CurrentCover>().cover;
  // Overlapping calls share one cover: if a second begins before the first ends, the popup stays
  // until both are done. The text and look are those of the latest call.
  auto cover = current.expired() ? std::make_shared<Wait::Cover>() : current.lock();
  current = cover;
  Parameter<controller::PopupWaitServerScenesData>().SetupPopup(std::move(message), look.spinner, look.dim,
                                                                {});
  ShowScene(WaitPopupScene());
  // The caller has to keep the result, as dropping it gives up its share at once.
  return Wait(std::move(cover));
}

bool IsWaitShown() {
  return !Parameter<CurrentCover>().cover.expired();
}

system::scene::TypedScene& WaitPopupScene() {
  return system::scene::SceneAt("popup/wait");
}

void RegisterPopups(system::scene::Registration& registration) {
  registration.Scene(ApprovePopupScene(), BuildApprovePopupScene);
  registration.Scene(WaitPopupScene(), BuildWaitPopupScene);
  // Both popups join group 0 of each context, so they can be shown wherever the player is. The
  // contexts must therefore be listed before this runs.
  for (auto* context : system::scene::ContextScenesReferencer::Instance()->_allContextScenes)
    for (auto* popup : {&ApprovePopupScene(), &WaitPopupScene()}) context->AddToGroup(0, *popup);
}

}  // namespace zolvek::ui::popup
