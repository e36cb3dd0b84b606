#pragma once
#include <functional>
#include <memory>

#include "engine/object/component.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::ui {

namespace popup {
// What the server gave as its reason, a key or a text; without one, that it doesn't answer.
void TellFailure(const std::string& reason, engine::Callback<> onOk = {});
}  // namespace popup

// What surrounds a call that the player waits for. All of it may be left out.
template <class Operation>
struct Framing {
  ServerKey waiting = ServerKey::EmptyServerKey();  // on the wait popup
  std::function<void(Operation&)> then;             // after a success
  std::function<std::string(Operation&)> reason;    // of a failure, for TellFailure
  std::function<void(Operation&)> otherwise;        // in place of TellFailure
};

// Goes on only where it began: a player who has been led elsewhere meanwhile, as by a log-out, isn't told.
engine::Routine WaitHere(std::shared_ptr<engine::Yieldable> operation, std::function<void()> then);

engine::Routine WaitThen(std::shared_ptr<engine::Yieldable> operation, ServerKey waiting,
                         std::function<void()> then);

// Shows the wait popup until the operation has ended, then goes on or says what went wrong. All of that ends
// with the asker. Without an operation, as from a service that is busy, nothing happens.
//   CallServer(this, _clans->JoinClan(id), {.waiting = kJoining, .then = [this](auto&) { ShowClan(); }});
template <class Operation>
engine::RoutineHandle CallServer(engine::Component* asker, std::shared_ptr<Operation> operation,
                                 std::type_identity_t<Framing<Operation>> framing = {}) {
  if (!operation) return {};
  return asker->StartRoutine(WaitThen(operation, framing.waiting, [operation, framing] {
    if (operation->Success()) {
      if (framing.then) framing.then(*operation);
    } else if (framing.otherwise) {
      framing.otherwise(*operation);
    } else {
      popup::TellFailure(framing.reason ? framing.reason(*operation) : "");
    }
  }));
}

}  // namespace zolvek::ui
