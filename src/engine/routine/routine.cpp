#include "engine/routine/routine.hpp"

namespace engine {

Yieldable::~Yieldable() = default;

// ---- the promise: what co_await says goes into the frame

void RoutinePromise::BelongTo(Life* life) {
  self = life;
  ++self->references;
  ++self->routines;
}

RoutinePromise::~RoutinePromise() {
  if (!self) return;
  --self->routines;
  if (--self->references == 0) delete self;
}

Routine RoutinePromise::get_return_object() {
  frame = std::make_shared<RoutineFrame>(std::coroutine_handle<RoutinePromise>::from_promise(*this));
  return Routine(frame);
}

void RoutinePromise::unhandled_exception() {
  frame->_failed = true;
  LogCurrentException("routine");
}

static bool HasCome(Wait wait) {
  switch (wait.what) {
    case Wait::For::Frame:
      return wait.until <= double(Now().frame);
    case Wait::For::GameTime:
      return !(wait.until > Now().time);  // nor does anybody wait for ever for what is no number
    case Wait::For::RealTime:
      return !(wait.until > Now().realTime);
    default:
      return false;
  }
}

// A wait of no time lasts a frame, or routines that start each other would never let this one end.
RoutinePromise::Suspend RoutinePromise::await_transform(Wait wait) {
  frame->_wait = HasCome(wait) ? NextFrame() : wait;
  return {false};
}

RoutinePromise::Suspend RoutinePromise::await_transform(Yieldable& operation) {
  if (!operation.KeepWaiting()) return {true};
  frame->_operation = &operation;
  return {false};
}

RoutinePromise::Suspend RoutinePromise::WaitForKept(std::shared_ptr<Yieldable> operation) {
  if (!operation || !operation->KeepWaiting()) return {true};
  frame->_operation = operation.get();
  frame->_kept = std::move(operation);
  return {false};
}

RoutinePromise::Suspend RoutinePromise::await_transform(const Routine& child) {
  if (!child.Frame() || child.Frame()->Ended()) return {true};
  frame->_child = child.Frame();
  return {false};
}

RoutinePromise::Suspend RoutinePromise::await_transform(const RoutineHandle& other) {
  if (!other.Running()) return {true};
  frame->_other = other.Frame();
  return {false};
}

// ---- the frame

bool RoutineFrame::StillWaiting(How how) {
  if (how == How::ByHand) return false;
  bool forEndOfFrame = !_operation && !_other && _wait.what == Wait::For::EndOfFrame;
  if (forEndOfFrame || how == How::AtEndOfFrame) return !(forEndOfFrame && how == How::AtEndOfFrame);
  if (_operation) {  // it may break, or stop the routine that asks
    bool waits = false;
    _running = true;
    _failed = !Guard("wait", [&] { waits = _operation->KeepWaiting(); });
    _running = false;
    if (_failed || _stop) End();
    return waits;
  }
  return _other ? !_other->Ended() : !HasCome(_wait);
}

void RoutineFrame::ForgetWaits() {
  _operation = nullptr;
  _kept.reset();
  _other.reset();
  _wait = {Wait::For::Frame, 0};
}

bool RoutineFrame::Step(How how) {
  if (Ended() || _running) return !Ended();
  auto childGoesOn = [&] {
    auto child = _child;  // stays even when this frame ends meanwhile
    if (child && child->Step(how)) return true;
    _child.reset();
    return false;
  };
  if (_child ? childGoesOn() : StillWaiting(how)) return !Ended();
  while (!Ended()) {
    ForgetWaits();
    _running = true;
    _handle.resume();
    _running = false;
    if (_stop || _handle.done()) {
      End();
      return false;
    }
    if (!_child || childGoesOn()) return !Ended();
  }
  return false;
}

void RoutineFrame::End() {
  if (_running) {
    _stop = true;
    return;
  }
  if (auto handle = std::exchange(_handle, nullptr)) {
    ForgetWaits();
    _child.reset();
    auto keepsItself = handle.promise().frame;
    handle.destroy();
  }
}

void RoutineFrame::EndWithObjects() {
  if (Ended()) return;
  Life* self = _handle.promise().self;
  if (self && self->ending)
    End();
  else if (auto child = _child)
    child->EndWithObjects();
}

bool RoutineFrame::WaitsFor(const RoutineFrame* other) const {
  return _other.get() == other || (_child && _child->WaitsFor(other));
}

}  // namespace engine
