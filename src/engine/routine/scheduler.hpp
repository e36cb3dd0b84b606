#pragma once
#include <vector>

#include "engine/routine/routine.hpp"

namespace engine {

// Goes through all routines that run on their own, once a frame, in the order of their start.
class Scheduler {
 public:
  ~Scheduler() { EndAll(); }
  // The first step runs now. The routine ends with its host.
  RoutineHandle Start(Routine routine, Object* host);
  void Step(RoutineFrame::How how);
  void EndAllOf(const Object* host);
  void EndWithObjects();  // the routines that are members of, or hosted by, an ending object
  void EndAll();
  size_t Count() const { return _tasks.size(); }

 private:
  struct Task {
    std::shared_ptr<RoutineFrame> frame;
    Ref<Object> host;
  };
  void StepOne(std::shared_ptr<RoutineFrame> frame, RoutineFrame::How how);

  std::vector<Task> _tasks;
};

void EndRoutinesOfEndingObjects();  // of the running engine

}  // namespace engine
