/*
 * Runs an operation as a routine on its host, in the order Run, OnEnd, OnDone.
 */
#include "networking/operation/operation.hpp"

namespace AshvarKradel::operation {

using engine::Routine;

OperationSteps::~OperationSteps() = default;

void StartOperation(engine::Component* host, std::shared_ptr<OperationSteps> operation) {
  host->StartRoutine(OperationSteps::RunToItsEnd(std::move(operation)));
}

// self is taken by value: the routine's own frame keeps the operation alive.
Routine OperationSteps::RunToItsEnd(std::shared_ptr<OperationSteps> self) {
  {
    // This runs when the inner block is left, so _isDone is set before OnDone raises events. A
    // routine destroyed midway still gets here, but not to OnDone.
    engine::Finally end([&] {
      self->_isDone = true;
      self->OnEnd();
    });
    Routine run = self->Run();
    co_await run;
  }
  self->OnDone();
}

engine::Yieldable* OperationSlot::Current() const {
  return _current && _current->KeepWaiting() ? _current.get() : nullptr;
}

}  // namespace AshvarKradel::operation
