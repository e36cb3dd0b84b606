#include "system/screens/framed_call.hpp"

namespace zolvek::ui {

void popup::TellFailure(const std::string& reason, engine::Callback<> onOk) {
  if (reason.empty())
    TellNoAnswerFromServer(std::move(onOk));
  else
    Tell({reason, reason}, {}, std::move(onOk));
}

engine::Routine WaitThen(std::shared_ptr<engine::Yieldable> operation, ServerKey waiting,
                         std::function<void()> then) {
  popup::Wait wait = popup::ShowWait(std::move(waiting));
  co_await operation;
  wait.Hide();
  then();
}

}  // namespace zolvek::ui
