#pragma once
#include "engine/object/component.hpp"
#include "engine/platform/worker.hpp"

// What a worker thread does. It keeps copies of plain data, and shares with the main thread only what it
// guards.
using ThreadWork = std::function<void(const engine::StopFlag&)>;

enum class AsyncTaskState { READY = 0, RUNNING = 1 };

// A piece of work on a worker thread and, beside it, a routine on the main thread.
class ZKAsyncTask : public engine::Object {
 public:
  explicit ZKAsyncTask(engine::Component* gameObjectExecutor,
                       engine::ThreadPriority priority = engine::ThreadPriority::Lowest)
      : executor(gameObjectExecutor), priority(priority) {}
  ~ZKAsyncTask() override;

  void start();  // nothing while the worker runs
  void Abort();  // nothing once the worker has ended: the routine then runs to its own end
  AsyncTaskState GetState() const;
  std::shared_ptr<engine::WorkerTask> GetAsyncThread() const;  // null once the worker has ended

  virtual ThreadWork AsyncThread() = 0;
  // Takes one step in every frame, whatever it waits for: look at what it needs and wait for the next frame.
  virtual engine::Routine OnMainThread() = 0;
  virtual void OnAbort() = 0;

 private:
  engine::Routine RoutineMainThread();

  engine::Ref<engine::Component> executor;
  engine::ThreadPriority priority;
  std::shared_ptr<engine::WorkerTask> thread;
  engine::RoutineHandle RoutineTaskContainer;
};
