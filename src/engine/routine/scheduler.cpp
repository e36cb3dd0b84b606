#include "engine/routine/scheduler.hpp"

namespace engine {

// Routines start, stop and end others while the list is walked: so it only grows, and is walked by number.

RoutineHandle Scheduler::Start(Routine routine, Object* host) {
  auto frame = routine.Release();
  if (frame && !frame->Ended()) {
    _tasks.push_back({frame, host});
    StepOne(frame, RoutineFrame::How::WhenReady);
  }
  return RoutineHandle(frame);
}

void Scheduler::StepOne(std::shared_ptr<RoutineFrame> frame, RoutineFrame::How how) {
  if (frame->Step(how)) return;
  for (size_t i = 0; i < _tasks.size(); ++i)  // who waited for it goes on in the same step
    if (_tasks[i].frame->WaitsFor(frame.get())) StepOne(_tasks[i].frame, RoutineFrame::How::WhenReady);
}

void Scheduler::Step(RoutineFrame::How how) {
  for (size_t i = 0; i < _tasks.size(); ++i)
    if (!_tasks[i].frame->Ended()) StepOne(_tasks[i].frame, how);
  std::erase_if(_tasks, [](const Task& task) { return task.frame->Ended(); });
}

void Scheduler::EndAllOf(const Object* host) {
  for (size_t i = 0; i < _tasks.size(); ++i)
    if (_tasks[i].host == host) std::shared_ptr(_tasks[i].frame)->End();
}

void Scheduler::EndWithObjects() {
  for (size_t i = 0; i < _tasks.size(); ++i) {
    auto frame = _tasks[i].frame;
    Object* host = _tasks[i].host.get();
    if (!host || host->GetLife()->ending)
      frame->End();
    else
      frame->EndWithObjects();
  }
}

void Scheduler::EndAll() {
  for (size_t i = 0; i < _tasks.size(); ++i) std::shared_ptr(_tasks[i].frame)->End();
  _tasks.clear();
}

}  // namespace engine
