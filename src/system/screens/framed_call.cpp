/*
 * Runs what follows a server call, and words its failure. WaitThen holds the wait popup around
 * WaitHere, which goes on only if the scene context is unchanged.
 */
#include "system/screens/framed_call.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"

namespace zolvek::ui {

void popup::TellFailure(const std::string& reason, engine::Callback<> onOk) {
  // A reason is passed both as key and as text, since it may be either.
  if (reason.empty())
    TellNoAnswerFromServer(std::move(onOk));
  else
    Tell({reason, reason}, {}, std::move(onOk));
}

engine::Routine WaitHere(std::shared_ptr<engine::Yieldable> operation, std::function<void()> then) {
  auto contexts = system::Get<system::scene::ISceneSwitcherSystem>();
  auto* here = contexts->GetCurrentContextScenes();
  co_await operation;
  if (contexts->GetCurrentContextScenes() == here) then();
}

engine::Routine WaitThen(std::shared_ptr<engine::Yieldable> operation, ServerKey waiting,
                         std::function<void()> then) {
  // Lives in this routine, so the popup is also released when WaitHere ends without calling its
  // continuation.
  popup::Wait wait = popup::ShowWait(std::move(waiting));
  engine::Routine call = WaitHere(std::move(operation), [&] {
    wait.Hide();
    then();
  });
  // The continuation refers to locals of this routine, which therefore has to outlast the inner
  // one.
  co_await call;
}

}  // namespace zolvek::ui
