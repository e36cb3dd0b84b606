#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <optional>

#include "engine/routine/event.hpp"
#include "engine/routine/routine.hpp"

namespace engine {

// Long work looks at it now and then, and returns early once it is true.
using StopFlag = std::atomic<bool>;

// Whose work takes the next free thread.
enum class ThreadPriority { Lowest = 0, BelowNormal, Normal, AboveNormal, Highest };

// Work on a thread of its own. Wait for it in a routine, or hear of its end through RunOnWorker's last
// argument.
class WorkerTask : public Yieldable {
 public:
  ~WorkerTask() override;
  bool IsDone() const { return _done; }    // known on the main thread, once a frame
  bool Failed() const { return _failed; }  // the work threw; it was logged
  void Stop();                             // asks the work to end; nothing is called back
  bool KeepWaiting() override { return !_done; }

 private:
  friend class Workers;
  struct Work;
  std::shared_ptr<Work> _work;
  Callback<> _then;
  bool _done = false, _failed = false;
};

namespace workers {
std::shared_ptr<WorkerTask> Start(std::function<void(const StopFlag&)> work, Callback<> then,
                                  ThreadPriority priority = ThreadPriority::Normal);
}

// Runs work(stop) on a worker thread, then then(result) on the main thread, unless the work threw, the task
// was stopped or the owner has ended. What work keeps must be plain data: references and engine objects
// belong to the main thread.
template <class Work, class Then>
std::shared_ptr<WorkerTask> RunOnWorker(Object* owner, Work work, Then then,
                                        ThreadPriority priority = ThreadPriority::Normal) {
  auto result = std::make_shared<std::optional<std::invoke_result_t<Work, const StopFlag&>>>();
  return workers::Start(
      [result, work = std::move(work)](const StopFlag& stop) { result->emplace(work(stop)); },
      Callback<>(owner, [result, then = std::move(then)] { then(std::move(**result)); }), priority);
}

}  // namespace engine
