#include "social/clans/quests/quest_parameters.hpp"

namespace zolvek::ui::controller::quest {

using AshvarKradel::quests::OwnProgressQuest;
using AshvarKradel::quests::Quest;

void QuestParameters::SetupService(engine::Ref<Service> service) {
  Dispose();
  _service = std::move(service);
  _service->OnClaimFailed.Add(this, &QuestParameters::PropagateQuestFailed);
  _service->OnQuestsUpdated.Add(this, &QuestParameters::PropagateQuestUpdated);
}

void QuestParameters::Dispose() {
  if (!_service) return;
  _service->OnClaimFailed.Remove(this, &QuestParameters::PropagateQuestFailed);
  _service->OnQuestsUpdated.Remove(this, &QuestParameters::PropagateQuestUpdated);
  _service = nullptr;
}

const std::vector<Quest>& QuestParameters::Quests() const {
  static const std::vector<Quest> none;
  return _service ? _service->Quests() : none;
}

OwnProgressQuest* QuestParameters::OwnProgressOf(int32_t questId) const {
  if (!_service || !_service->OwnProgressPerQuest().contains(questId)) return nullptr;
  return _service->OwnProgressPerQuest().at(questId).get();
}

void QuestParameters::RefreshQuestsAndProgress() {
  if (_service) _service->RefreshQuestsAndProgress();
}

void QuestParameters::ClaimObjective(int32_t questId, int32_t objectiveId) {
  OwnProgressQuest* progress = OwnProgressOf(questId);
  if (progress && progress->Objectives.contains(objectiveId))
    _service->ClaimObjective(progress->Objectives.at(objectiveId));
}

void QuestParameters::ClaimQuest(int32_t questId) {
  auto quest = std::ranges::find(Quests(), questId, &Quest::Id);
  if (quest != Quests().end()) _service->ClaimQuest(*quest);
}

}  // namespace zolvek::ui::controller::quest
