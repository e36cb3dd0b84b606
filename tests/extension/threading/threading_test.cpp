/*
 * Checks background work that is started and watched from the main thread: tasks with a routine
 * beside them, jobs that are polled, and file access. Workers run on real threads, while states
 * and callbacks are looked at between calls to engine.Step. The tests therefore wait for
 * conditions instead of fixed times. A gate and shared counters let a test decide when a worker
 * may end and see how many have begun.
 */
#include <gtest/gtest.h>

#include <future>
#include <thread>

#include "engine/object/engine.hpp"
#include "engine/storage/files.hpp"
#include "extension/threading/coroutine_starter.hpp"
#include "extension/threading/zk_async_file.hpp"
#include "extension/threading/zk_async_task.hpp"
#include "extension/threading/zk_threaded_job.hpp"

namespace {

// Its worker waits until the test opens the gate, or until it is stopped.
struct GatedTask : ZKAsyncTask {
  using ZKAsyncTask::ZKAsyncTask;
  // Gate and counter are held by shared pointers which the work copies, so a worker never has to
  // touch the task object.
  std::shared_ptr<std::atomic<bool>> gate = std::make_shared<std::atomic<bool>>(false);
  std::shared_ptr<std::atomic<int>> workers = std::make_shared<std::atomic<int>>(0);
  int steps = 0, aborts = 0;

  ThreadWork AsyncThread() override {
    return [gate = gate, workers = workers](const engine::StopFlag& stop) {
      ++*workers;
      while (!*gate && !stop) std::this_thread::yield();
    };
  }
  engine::Routine OnMainThread() override {
    // Counts how often the routine was resumed: 1 after the start and one more for each step. The
    // tests expect this even with steps of 0.01 seconds, so the two seconds aren't waited out.
    for (steps = 1; steps < 100; ++steps) co_await engine::Seconds(2);
  }
  void OnAbort() override { ++aborts; }
};

class Threading : public testing::Test {
 protected:
  // Steps the engine until the condition holds, up to 5000 times. The real pause of a millisecond
  // gives the worker thread time to get on, since engine time alone wouldn't.
  template <class Condition>
  void StepUntil(Condition condition) {
    for (int i = 0; i < 5000 && !condition(); ++i) {
      engine.Step(0.01f);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ASSERT_TRUE(condition());
  }
  engine::Engine engine;
  engine::Component* host = engine::NewSceneObject("host")->Add<CoroutineStarter>();
};

TEST_F(Threading, ATaskRunsOnceAtATimeBesideItsRoutine) {
  GatedTask task(CoroutineStarter::Instance());
  task.start();
  EXPECT_EQ(task.steps, 1);
  // Starting a running task again does nothing, which the worker count of 1 confirms further down.
  task.start();
  engine.Step(0.01f);
  EXPECT_EQ(task.steps, 2);
  EXPECT_EQ(task.GetState(), AsyncTaskState::RUNNING);

  *task.gate = true;
  StepUntil([&] { return task.GetState() == AsyncTaskState::READY; });
  EXPECT_EQ(*task.workers, 1);
  int before = task.steps;
  // The worker has already ended, so Abort has nothing to stop: OnAbort isn't called and the
  // routine goes on.
  task.Abort();
  engine.Step(0.01f);
  EXPECT_EQ(task.steps, before + 1);
  EXPECT_EQ(task.aborts, 0);
}

TEST_F(Threading, AnAbortedTaskCanStartAgain) {
  GatedTask task(host);
  task.start();
  // Waits until the first worker has really begun, so that the abort meets a running thread. The
  // gate stays shut in this test, which leaves the stop flag as its way out.
  StepUntil([&] { return *task.workers == 1; });
  task.Abort();
  // A second Abort has no effect; OnAbort runs once for each aborted run.
  task.Abort();
  EXPECT_EQ(task.aborts, 1);
  EXPECT_EQ(task.GetState(), AsyncTaskState::READY);

  task.start();
  StepUntil([&] { return *task.workers == 2; });
  int before = task.steps;
  for (int i = 0; i < 5; ++i) engine.Step(0.01f);  // the end of the first worker is not the end of this one
  EXPECT_EQ(task.GetState(), AsyncTaskState::RUNNING);
  EXPECT_EQ(task.steps, before + 5);
}

struct Job : ZKThreadedJob {
  std::shared_ptr<std::atomic<int>> worked = std::make_shared<std::atomic<int>>(0);
  int finished = 0;
  ThreadWork ThreadFunction() override {
    return [worked = worked](const engine::StopFlag&) { ++*worked; };
  }
  void OnFinish() override { ++finished; }
};

TEST_F(Threading, AJobIsAskedWhetherItHasEnded) {
  Job direct, threaded;
  EXPECT_FALSE(direct.Update());
  // Does the work on the calling thread, so the counter can be read straight away.
  direct.StartNoThread();
  EXPECT_EQ(*direct.worked, 1);
  // The job is already done, so WaitFor ends within StartRoutine, and OnFinish has been called by
  // then.
  engine::RoutineHandle waits = host->StartRoutine(direct.WaitFor());
  EXPECT_FALSE(waits.Running());
  EXPECT_EQ(direct.finished, 1);

  threaded.Start();
  waits = host->StartRoutine(threaded.WaitFor());
  StepUntil([&] { return !waits.Running(); });
  EXPECT_EQ(threaded.finished, 1);

  threaded.Start();
  EXPECT_TRUE(threaded.isDone()) << "until somebody says otherwise";
  // The done flag of the previous run survives Start and has to be cleared by hand. After the
  // abort WaitFor still ends at once, but without another OnFinish.
  threaded.SetIsDone(false);
  threaded.Abort();
  waits = host->StartRoutine(threaded.WaitFor());
  EXPECT_FALSE(waits.Running());
  EXPECT_EQ(threaded.finished, 1);
}

TEST_F(Threading, FilesAreWrittenAndReadBeside) {
  std::string path = engine::files::PersistentFolder() + "/new/sub/data";
  ZKAsyncFile file;
  file.WriteBytes(path, "bytes");
  // The call returns before the work is over; the object counts as busy until the engine has been
  // stepped.
  EXPECT_TRUE(file.IsBusy());
  StepUntil([&] { return !file.IsBusy(); });
  file.Dispose();
  file.ReadBytes(path);
  StepUntil([&] { return !file.IsBusy(); });
  EXPECT_EQ(file.GetData(), "bytes");
  // A missing file isn't an error for the caller: the read ends as done, without data.
  file.ReadBytes(path + ".missing");
  StepUntil([&] { return !file.IsBusy(); });
  EXPECT_TRUE(file.IsDone() && !file.ContainData());
}

}  // namespace
