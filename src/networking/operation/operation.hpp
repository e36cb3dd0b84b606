#pragma once
#include <memory>

#include "engine/object/component.hpp"
#include "engine/routine/routine.hpp"

namespace AshvarKradel::operation {

// An operation as its callers see it: wait for it, then ask how it went.
struct IOperation : engine::Yieldable {
  virtual bool Success() const = 0;
};

// Whatever takes a while and can be waited for. It runs once, stays alive until it has ended even when nobody
// waits, and ends in every case: also when its routine fails or its host goes.
class OperationSteps {
 public:
  virtual ~OperationSteps();
  bool IsDone() const { return _isDone; }

 protected:
  virtual engine::Routine Run() = 0;
  virtual void OnEnd() {}   // clean-up that is due in any case, before waiters go on
  virtual void OnDone() {}  // after that: the place to raise events

 private:
  friend void StartOperation(engine::Component* host, std::shared_ptr<OperationSteps> operation);
  static engine::Routine RunToItsEnd(std::shared_ptr<OperationSteps> self);
  bool _isDone = false;
};

// Result is the interface by which callers see the operation.
template <class Result = IOperation>
class Operation : public Result, public OperationSteps {
 public:
  bool KeepWaiting() override { return !IsDone(); }
};

void StartOperation(engine::Component* host, std::shared_ptr<OperationSteps> operation);

// Makes an operation and starts it: its first step has run when this returns.
template <class T, class... Args>
std::shared_ptr<T> LaunchOperation(engine::Component* host, Args&&... args) {
  auto operation = std::make_shared<T>(std::forward<Args>(args)...);
  StartOperation(host, operation);
  return operation;
}

// For services that do one thing at a time.
class OperationSlot {
 public:
  engine::Yieldable* Current() const;  // null when none runs
  void Clear() { _current = nullptr; }

  // Null, and nothing starts, while another one runs.
  template <class T, class... Args>
  std::shared_ptr<T> Launch(engine::Component* host, Args&&... args) {
    if (Current()) return nullptr;
    auto operation = std::make_shared<T>(std::forward<Args>(args)...);
    _current = operation.get();
    StartOperation(host, operation);
    return operation;
  }

 private:
  engine::Ref<engine::Yieldable> _current;
};

}  // namespace AshvarKradel::operation
