#pragma once

namespace engine {

// For benches: hears when the main thread begins and ends work of the game's own, which is a frame, or what a
// finger sets off between two. One at a time.
class WorkWatcher {
 public:
  WorkWatcher() { _current = this; }
  virtual ~WorkWatcher() { _current = nullptr; }
  WorkWatcher(const WorkWatcher&) = delete;

  // Lasts as long as such work.
  struct Work {
    Work() {
      if (_depth++ == 0 && _current) _current->OnWorkBegins();
    }
    ~Work() {
      if (--_depth == 0 && _current) _current->OnWorkEnds();
    }
  };

 private:
  virtual void OnWorkBegins() = 0;
  virtual void OnWorkEnds() = 0;

  static inline WorkWatcher* _current = nullptr;
  static inline int _depth = 0;
};

}  // namespace engine
