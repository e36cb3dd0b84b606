#pragma once
#include <coroutine>
#include <memory>
#include <type_traits>

#include "engine/base/log.hpp"
#include "engine/object/object.hpp"
#include "engine/routine/clock.hpp"

namespace engine {

// Something a routine waits for. It is asked at once, then once a frame.
class Yieldable : public Object {
 public:
  ~Yieldable() override;
  virtual bool KeepWaiting() = 0;
};

struct Wait {
  enum class For { Frame, EndOfFrame, GameTime, RealTime } what;
  double until;
};
inline Wait NextFrame() {
  return {Wait::For::Frame, double(Now().frame + 1)};
}
inline Wait EndOfFrame() {
  return {Wait::For::EndOfFrame, 0};
}
inline Wait Seconds(double seconds) {
  return {Wait::For::GameTime, Now().time + seconds};
}
inline Wait RealSeconds(double seconds) {
  return {Wait::For::RealTime, Now().realTime + seconds};
}

struct RoutinePromise;

// One running coroutine: its frame, and what it waits for.
class RoutineFrame {
 public:
  explicit RoutineFrame(std::coroutine_handle<RoutinePromise> handle) : _handle(handle) {}
  RoutineFrame(const RoutineFrame&) = delete;

  enum class How { WhenReady, AtEndOfFrame, ByHand };
  bool Step(How how);  // false once it has ended
  void End();          // its clean-up runs now, or at its next wait when it is running
  void EndWithObjects();
  bool Ended() const { return !_handle; }
  bool Failed() const { return _failed; }
  bool WaitsFor(const RoutineFrame* other) const;

 private:
  friend struct RoutinePromise;
  bool StillWaiting(How how);
  void ForgetWaits();

  std::coroutine_handle<RoutinePromise> _handle;
  bool _running = false, _stop = false, _failed = false;
  Wait _wait{Wait::For::Frame, 0};
  std::shared_ptr<RoutineFrame> _child;  // stepped by this one
  std::shared_ptr<RoutineFrame> _other;  // stepped on its own
  std::shared_ptr<Yieldable> _kept;
  Ref<Yieldable> _operation;
};

// A routine that runs on its own: stop it, or wait for it. Copies speak of the same one.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::shared_ptr<RoutineFrame> frame) : _frame(std::move(frame)) {}
  bool Running() const { return _frame && !_frame->Ended(); }
  bool Failed() const { return _frame && _frame->Failed(); }
  void Stop() const {  // harmless when it has ended
    if (_frame) _frame->End();
  }
  const std::shared_ptr<RoutineFrame>& Frame() const { return _frame; }

 private:
  std::shared_ptr<RoutineFrame> _frame;
};

// What a coroutine returns. Start it with Component::StartRoutine, or name it and co_await it in another one.
class [[nodiscard]] Routine {
 public:
  using promise_type = RoutinePromise;
  explicit Routine(std::shared_ptr<RoutineFrame> frame) : _frame(std::move(frame)) {}
  Routine(Routine&&) = default;
  Routine& operator=(Routine&& other) noexcept {
    if (_frame) _frame->End();
    _frame = std::move(other._frame);
    return *this;
  }
  ~Routine() {
    if (_frame) _frame->End();
  }

  // One step by hand, whatever it waits for; false once it has ended.
  bool Advance() { return _frame && _frame->Step(RoutineFrame::How::ByHand); }
  bool Failed() const { return _frame && _frame->Failed(); }
  const std::shared_ptr<RoutineFrame>& Frame() const { return _frame; }
  std::shared_ptr<RoutineFrame> Release() { return std::move(_frame); }  // from now on somebody else ends it

 private:
  std::shared_ptr<RoutineFrame> _frame;
};

struct RoutinePromise {
  std::shared_ptr<RoutineFrame> frame;
  Life* self = nullptr;  // of the object whose member the routine is

  RoutinePromise() = default;
  template <class Self, class... Rest>
  explicit RoutinePromise(Self& first, Rest&...) {
    if constexpr (std::is_base_of_v<Object, std::remove_reference_t<Self>>) BelongTo(first.GetLife());
  }
  RoutinePromise(const RoutinePromise&) = delete;
  ~RoutinePromise();

  Routine get_return_object();
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception();

  // Gives no value: g++ 12 miscompiles some uses of one.
  struct Suspend {
    bool ready;
    bool await_ready() const noexcept { return ready; }
    void await_suspend(std::coroutine_handle<>) const noexcept {}
    void await_resume() const noexcept {}
  };
  Suspend await_transform(Wait wait);
  Suspend await_transform(Yieldable& operation);
  Suspend await_transform(const Routine& child);
  Suspend await_transform(const RoutineHandle& other);
  template <std::derived_from<Yieldable> T>
  Suspend await_transform(const std::shared_ptr<T>& operation) {  // none: nothing to wait for
    return WaitForKept(operation);
  }

  // g++ 12 frees twice what a temporary in a co_await expression owns: give it a name first.
  Suspend await_transform(Routine&&) = delete;
  Suspend await_transform(Yieldable&&) = delete;
  Suspend await_transform(RoutineHandle&&) = delete;
  template <std::derived_from<Yieldable> T>
  Suspend await_transform(std::shared_ptr<T>&&) = delete;

 private:
  void BelongTo(Life* life);
  Suspend WaitForKept(std::shared_ptr<Yieldable> operation);
};

// Clean-up that runs however the routine ends.
template <class F>
class [[nodiscard]] Finally {
 public:
  explicit Finally(F cleanUp) : _cleanUp(std::move(cleanUp)) {}
  Finally(const Finally&) = delete;
  ~Finally() { Guard("clean-up", _cleanUp); }

 private:
  F _cleanUp;
};

template <class... Args>
inline constexpr bool kRoutineArgumentsLive = true;
template <class First, class... Rest>
inline constexpr bool kRoutineArgumentsLive<First, Rest...> =
    (std::is_base_of_v<Object, std::remove_reference_t<First>> ||
     !std::is_reference_v<First>)&&(!std::is_reference_v<Rest> && ...);

}  // namespace engine

template <class... Args>
struct std::coroutine_traits<engine::Routine, Args...> {
  static_assert(engine::kRoutineArgumentsLive<Args...>,
                "a routine outlives its call: pass values or Ref<>, not references; write capturing lambdas "
                "as member functions");
  using promise_type = engine::RoutinePromise;
};
