#pragma once
#include "engine/routine/event.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::system::scene {
class Registration;
}

// The popups that all screens share, one call each. They lie over whatever is there, in every context.
namespace zolvek::ui::popup {

namespace approve {
struct InfosPopupApprove;
}

// "Yes" runs the action once the popup has gone. "No" and the phone's back key only close it.
void Ask(ServerKey question, engine::Callback<> onYes, TextVariables variables = {});
// Something to read, with one button.
void Tell(ServerKey message, TextVariables variables = {}, engine::Callback<> onOk = {});
void TellNoAnswerFromServer(engine::Callback<> onOk = {});
// Any other text and buttons.
void ShowApprove(approve::InfosPopupApprove infos);

// Covers the screen while something is under way. Whoever shows it hides it, however that ends.
struct WaitLook {
  bool spinner = true, dim = true;
};
void ShowWait(ServerKey message = ServerKey::EmptyServerKey(), WaitLook look = {});
void HideWait();

void RegisterPopups(system::scene::Registration& registration);

}  // namespace zolvek::ui::popup
