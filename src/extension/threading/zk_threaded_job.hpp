#pragma once
#include "extension/threading/zk_async_task.hpp"

// A job that somebody starts and asks now and then whether it has ended.
class ZKThreadedJob : public engine::Object {
 public:
  ~ZKThreadedJob() override;

  virtual void Start() { StartWithThread(); }
  virtual void StartWithThread();
  virtual void StartNoThread();  // it has ended when this returns
  virtual void Abort();

  virtual void OnStart() {}
  virtual ThreadWork ThreadFunction() { return {}; }
  virtual void OnFinish() {}

  bool isDone() const { return _isDone || ThreadHasEnded(); }  // a new start doesn't take it back
  void SetIsDone(bool done);
  virtual bool Update();      // calls OnFinish each time it is asked after the end
  engine::Routine WaitFor();  // until the end, or until it is aborted

 private:
  bool ThreadHasEnded() const { return _thread && _thread->IsDone(); }

  std::shared_ptr<engine::WorkerTask> _thread;
  bool _isDone = false, _isAborted = false;
};
