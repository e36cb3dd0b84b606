#include "engine/platform/worker.hpp"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/object/engine.hpp"

namespace engine {

static constexpr size_t kMostThreads = 8;

struct WorkerTask::Work {
  std::function<void(const StopFlag&)> run;
  ThreadPriority priority;
  StopFlag stop{false};
  bool failed = false;
};

WorkerTask::~WorkerTask() = default;

void WorkerTask::Stop() {
  _then = nullptr;
  _work->stop = true;
}

// Threads that take the next piece of work. Tasks and what work keeps are only let go on the main thread.
class Workers : public Module {
 public:
  using Work = std::shared_ptr<WorkerTask::Work>;

  ~Workers() override {
    for (auto& task : _tasks) task->Stop();
    {
      std::lock_guard lock(_mutex);
      _ends = true;
    }
    _news.notify_all();
    for (std::thread& thread : _threads) thread.join();
    for (auto& task : _tasks) task->_done = true;
  }

  std::shared_ptr<WorkerTask> Start(std::function<void(const StopFlag&)> run, Callback<> then,
                                    ThreadPriority priority) {
    auto task = std::make_shared<WorkerTask>();
    task->_work = std::make_shared<WorkerTask::Work>();
    task->_work->run = std::move(run);
    task->_work->priority = priority;
    task->_then = std::move(then);
    _tasks.push_back(task);
    {
      std::lock_guard lock(_mutex);
      auto lessUrgent = [=](const Work& other) { return other->priority < priority; };
      _waiting.insert(std::find_if(_waiting.begin(), _waiting.end(), lessUrgent), task->_work);
    }
    if (_threads.size() < std::min(_tasks.size(), kMostThreads)) _threads.emplace_back([this] { Run(); });
    _news.notify_one();
    return task;
  }

  void BeginFrame() override {
    std::vector<Work> finished;
    {
      std::lock_guard lock(_mutex);
      finished.swap(_finished);
    }
    for (Work& work : finished) {
      auto found =
          std::find_if(_tasks.begin(), _tasks.end(), [&](auto& task) { return task->_work == work; });
      auto task = *found;
      _tasks.erase(found);
      task->_done = true;
      task->_failed = work->failed;
      if (!task->_failed) Guard("result of a worker", [&] { task->_then(); });
    }
  }
  bool WaitsForOutside() const override { return !_tasks.empty(); }

 private:
  void Run() {
    std::unique_lock lock(_mutex);
    while (true) {
      _news.wait(lock, [this] { return _ends || !_waiting.empty(); });
      if (_ends) return;
      Work work = std::move(_waiting.front());
      _waiting.pop_front();
      lock.unlock();
      work->failed = !work->stop && !Guard("worker", [&] { work->run(work->stop); });
      lock.lock();
      _finished.push_back(std::move(work));
    }
  }

  std::vector<std::shared_ptr<WorkerTask>> _tasks;  // not ended yet
  std::vector<std::thread> _threads;
  std::mutex _mutex;  // guards the rest
  std::condition_variable _news;
  std::deque<Work> _waiting;
  std::vector<Work> _finished;
  bool _ends = false;
};

std::shared_ptr<WorkerTask> workers::Start(std::function<void(const StopFlag&)> work, Callback<> then,
                                           ThreadPriority priority) {
  return Engine::Current().Get<Workers>().Start(std::move(work), std::move(then), priority);
}

}  // namespace engine
