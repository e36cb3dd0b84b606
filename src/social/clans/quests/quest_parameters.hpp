#pragma once
#include "social/clans/quests/i_clan_quests_service.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::controller::quest {

// The quest screen's link to the service. Without one it has no quests, and passes nothing on.
class QuestParameters : public ServerSceneParameter {
 public:
  using Service = AshvarKradel::clan::quests::IClanQuestsService;

  engine::Event<const std::string& /*errorKey*/> OnClaimFailed;
  engine::Event<> OnQuestsUpdated;

  void SetupService(engine::Ref<Service> service);
  void Dispose();
  bool IsLinked() const { return bool(_service); }

  const std::vector<AshvarKradel::quests::Quest>& Quests() const;
  AshvarKradel::quests::OwnProgressQuest* OwnProgressOf(int32_t questId) const;  // null when there is none
  void RefreshQuestsAndProgress();
  void ClaimObjective(int32_t questId, int32_t objectiveId);
  void ClaimQuest(int32_t questId);

 private:
  void PropagateQuestFailed(const std::string& errorKey) { OnClaimFailed(errorKey); }
  void PropagateQuestUpdated() { OnQuestsUpdated(); }

  engine::Ref<Service> _service;
};

}  // namespace zolvek::ui::controller::quest
