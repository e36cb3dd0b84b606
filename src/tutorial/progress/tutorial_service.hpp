#pragma once
#include <optional>

#include "data/service.hpp"
#include "tutorial/progress/tutorial_system.hpp"

namespace AshvarKradel::Contents {
struct TutorialData;
}

namespace AshvarKradel::Tutorial {

class TutorialPersistence;

struct TutorialObjective {
  int32_t Id = 0;
  std::string Slug;
  int32_t Target = 0;
};

struct ITutorialService {
  virtual ~ITutorialService() = default;
  virtual zolvek::system::tutorial::TutorialSystem& TutorialSystem() = 0;
};

// Between the server, which knows objectives by their ids, and the steps, which know them by their slugs.
class TutorialService : public Service<TutorialService, ITutorialService> {
 public:
  zolvek::system::tutorial::TutorialSystem& TutorialSystem() override { return _tutorialSystem; }
  const TutorialObjective* FindTutorialObjective(const std::string& slug) const;  // null: there is none
  const TutorialObjective* FindTutorialObjective(int32_t id) const;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  zolvek::system::tutorial::TutorialLoadResult Translate(const Contents::TutorialData& data);

  std::map<int32_t, TutorialObjective> _tutorialObjectivesById;
  std::map<std::string, TutorialObjective> _tutorialObjectivesBySlug;
  zolvek::system::tutorial::TutorialSystem _tutorialSystem;
};

}  // namespace AshvarKradel::Tutorial
