#pragma once
#include <memory>

#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"

// The popups that all screens share, one call each. They lie over whatever is there, in every context.
namespace zolvek::ui::popup {

// "Yes" runs the action once the popup has gone. "No" and the phone's back key only close it.
void Ask(ServerKey question, engine::Callback<> onYes, TextVariables variables = {});
// Something to read, with one button.
void Tell(ServerKey message, TextVariables variables = {}, engine::Callback<> onOk = {},
          ServerKey button = {"_BTN_OK", "Ok"});
void TellNoAnswerFromServer(engine::Callback<> onOk = {});
// Any other text and buttons.
void ShowApprove(approve::InfosPopupApprove infos);

// Whoever has shown the wait popup keeps this, in a routine or as a member. The popup goes when the last
// one has been hidden or has ended, so it never outlives those who asked for it.
class [[nodiscard]] Wait {
 public:
  struct Cover;
  Wait() = default;
  explicit Wait(std::shared_ptr<Cover> cover) : _cover(std::move(cover)) {}
  void Hide() { _cover = nullptr; }
  bool IsShown() const { return _cover != nullptr; }

 private:
  std::shared_ptr<Cover> _cover;
};

// Covers the screen while something is under way.
struct WaitLook {
  bool spinner = true, dim = true;
};
Wait ShowWait(ServerKey message = ServerKey::EmptyServerKey(), WaitLook look = {});
bool IsWaitShown();  // by whomever

void RegisterPopups(system::scene::Registration& registration);

}  // namespace zolvek::ui::popup
