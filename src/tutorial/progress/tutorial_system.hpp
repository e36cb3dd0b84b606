#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/routine/event.hpp"
#include "system/registry/system_base.hpp"

namespace zolvek::system::tutorial {

// The objectives and how far the player has come, by their slugs.
struct TutorialLoadResult {
  bool Success = false;
  std::string Error;
  std::map<std::string, int32_t> Objectives, CurrentProgress;
  std::set<std::string> Completed, MaxCompleted;  // now, and ever
};
using ITutorialLoadResult = TutorialLoadResult;
using OnTutorialPersistenceLoadResult = engine::Callback<const ITutorialLoadResult&>;

struct ITutorialPersistenceInterface {
  virtual ~ITutorialPersistenceInterface() = default;
  virtual void Load(OnTutorialPersistenceLoadResult callback) = 0;  // answers once, and later
  virtual void AddProgress(const std::string& slug, int32_t value) = 0;
};

// How far the player has come in the tutorial. An unknown objective has the target 0.
class TutorialSystem : public ASystem {
 public:
  engine::Event<const std::string& /*slug*/> OnObjectiveReached;

  void Initialize(std::shared_ptr<ITutorialPersistenceInterface> peristenceInterface);
  void OnLoad(const ITutorialLoadResult& result);

  int32_t GetObjective(const std::string& slug) const;
  int32_t GetProgress(const std::string& slug) const;
  bool IsCompleted(const std::string& slug) const { return _completed.contains(slug); }
  // True when this has completed the objective.
  bool AddProgress(const std::string& slug, int32_t value, bool& firstTimeCompleted);

 private:
  std::shared_ptr<ITutorialPersistenceInterface> _persistenceInterface;
  std::map<std::string, int32_t> _currentProgress, _objectives;
  std::set<std::string> _completed, _maxCompleted;
};

}  // namespace zolvek::system::tutorial
