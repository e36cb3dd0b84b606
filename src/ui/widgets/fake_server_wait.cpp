/*
 * Plays the part of a server call: it waits a given or random time, then runs one of two
 * callbacks. The component is enabled only while a call is pending, and a new call replaces the
 * pending one.
 */
#include "ui/widgets/fake_server_wait.hpp"

namespace zolvek::ui::placeholder {

void FakeServerWait::CallServer(DataToSend, engine::Callback<> receiveData, engine::Callback<> timeOut,
                                float serverWaitTime, float timeOutTime) {
  _receiveData = std::move(receiveData);
  _timeOut = std::move(timeOut);
  _timeOutTime = timeOutTime == -1 ? _timeOutSeconds : timeOutTime;
  _loading.StartChrono(serverWaitTime == -1 ? _serverWaitTime.GetRandomValue() : serverWaitTime);
  SetEnabled(true);
}

void FakeServerWait::ResetWait() {
  _loading.Reset();
  SetEnabled(false);
  _receiveData = {};
  _timeOut = {};
}

void FakeServerWait::OnUpdate() {
  bool answered = _loading.IsFinished();
  // An answer wins over a timeout when both are due in the same update.
  if (!answered && _loading.GetTimer() <= _timeOutTime) return;
  // Copied, because ResetWait empties both members before the outcome runs.
  engine::Callback<> outcome = answered ? _receiveData : _timeOut;
  ResetWait();  // first, so that the outcome may call again
  outcome();
}

}  // namespace zolvek::ui::placeholder
