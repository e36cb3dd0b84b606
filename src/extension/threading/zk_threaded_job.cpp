/*
 * Runs a job's work on a worker or directly in the caller's thread, and lets the caller poll for
 * the end.
 */
#include "extension/threading/zk_threaded_job.hpp"

ZKThreadedJob::~ZKThreadedJob() {
  if (_thread) _thread->Stop();
}

void ZKThreadedJob::StartWithThread() {
  OnStart();
  // Keeps the end of an earlier run, which would be lost when _thread is replaced.
  _isDone = isDone();
  _isAborted = false;
  ThreadWork work = ThreadFunction();
  // A job without work gets an empty function, so there is still a thread whose end marks the job
  // as done.
  _thread = engine::workers::Start(work ? work : [](const engine::StopFlag&) {}, {});
}

void ZKThreadedJob::StartNoThread() {
  OnStart();
  if (ThreadWork work = ThreadFunction()) work(false);
  _isDone = true;
}

void ZKThreadedJob::Abort() {
  if (!_thread || ThreadHasEnded()) return;
  _thread->Stop();
  _thread = nullptr;
  _isAborted = true;
}

void ZKThreadedJob::SetIsDone(bool done) {
  // An ended thread alone makes isDone true, so it has to go before false can take effect.
  if (ThreadHasEnded()) _thread = nullptr;
  _isDone = done;
}

bool ZKThreadedJob::Update() {
  if (!isDone()) return false;
  OnFinish();
  return true;
}

engine::Routine ZKThreadedJob::WaitFor() {
  while (!Update() && !_isAborted) co_await engine::NextFrame();
}
