/*
 * Runs a worker and a frame-by-frame routine side by side, and reads its state from the worker
 * alone.
 */
#include "extension/threading/zk_async_task.hpp"

ZKAsyncTask::~ZKAsyncTask() {
  if (thread) thread->Stop();
}

AsyncTaskState ZKAsyncTask::GetState() const {
  return GetAsyncThread() ? AsyncTaskState::RUNNING : AsyncTaskState::READY;
}

std::shared_ptr<engine::WorkerTask> ZKAsyncTask::GetAsyncThread() const {
  return thread && !thread->IsDone() ? thread : nullptr;
}

void ZKAsyncTask::start() {
  if (GetState() == AsyncTaskState::RUNNING) return;
  thread = engine::workers::Start(AsyncThread(), {}, priority);
  RoutineTaskContainer = executor->StartRoutine(RoutineMainThread());
}

void ZKAsyncTask::Abort() {
  if (GetState() == AsyncTaskState::READY) return;
  RoutineTaskContainer.Stop();
  thread->Stop();
  // Dropped before OnAbort, so the state is READY there and OnAbort may call start again.
  thread = nullptr;
  OnAbort();
}

// Advance answers false at the end of the inner routine, which ends this one too.
engine::Routine ZKAsyncTask::RoutineMainThread() {
  engine::Routine task = OnMainThread();
  while (task.Advance()) co_await engine::NextFrame();
}
