#include "extension/threading/zk_async_task.hpp"

ZKAsyncTask::~ZKAsyncTask() {
  if (thread) thread->Stop();
}

AsyncTaskState ZKAsyncTask::GetState() const {
  return thread && !thread->IsDone() ? AsyncTaskState::RUNNING : AsyncTaskState::READY;
}

void ZKAsyncTask::start() {
  if (GetState() == AsyncTaskState::RUNNING) return;
  thread = engine::workers::Start(AsyncThread(), {});
  RoutineTaskContainer = executor->StartRoutine(RoutineMainThread());
}

void ZKAsyncTask::Abort() {
  if (GetState() == AsyncTaskState::READY) return;
  RoutineTaskContainer.Stop();
  thread->Stop();
  thread = nullptr;
  OnAbort();
}

engine::Routine ZKAsyncTask::RoutineMainThread() {
  engine::Routine task = OnMainThread();
  while (task.Advance()) co_await engine::NextFrame();
}
