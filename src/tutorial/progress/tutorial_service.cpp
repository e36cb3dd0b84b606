/*
 * Carries tutorial progress between the server and the tutorial system. Each start-up reply is
 * translated into a load result and wrapped in a new persistence object, from which the system
 * loads without a further request. The system speaks in slugs and the server in ids; the two
 * tables filled by Translate join them, so progress can be sent only for objectives from a reply.
 */
#include "tutorial/progress/tutorial_service.hpp"

#include "data/contents/get_data_response_data.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Tutorial {

using namespace zolvek::system::tutorial;

using TutorialAddProgressResponseData = Networking::gateway::NoResponseData;

struct TutorialAddProgressRequest : Networking::gateway::GatewayRequest<TutorialAddProgressResponseData> {
  static constexpr const char *HANDLER = "TutorialGateway", *COMMAND = "addPlayerProgress";
  TutorialAddProgressRequest(int32_t objectiveId, int32_t value)
      : GatewayRequest(Unrelated, HANDLER, COMMAND, {objectiveId, value}) {}
};

// What one start-up reply has told, and the way back to the server. Nobody waits for a save, and the server
// counts no objective beyond its target, so one without a good answer is sent again.
class TutorialPersistence : public ITutorialPersistenceInterface {
 public:
  TutorialLoadResult LoadData;

  TutorialPersistence(TutorialService* service,
                      engine::Ref<Networking::gateway::GatewayRequestManager> gateway)
      : _service(service), _gatewayRequestManager(std::move(gateway)) {}

  void Load(OnTutorialPersistenceLoadResult callback) override {
    _service->StartRoutine(AnswerInNextFrame(std::move(callback), LoadData));
  }

  // An unknown slug is dropped without a request, as there is no id to send.
  void AddProgress(const std::string& slug, int32_t value) override {
    auto* objective = _service->FindTutorialObjective(slug);
    if (!objective) return;
    auto request = std::make_shared<TutorialAddProgressRequest>(objective->Id, value);
    // Holds the request itself, so its response can still be read after this method has returned.
    auto isSaved = [request] { return request->Response().Success; };
    // The same request is sent up to 6 times with a pause of 1.5 seconds. Both final callbacks are
    // empty, so the caller never learns how it ended.
    _service->StartRoutine(operation::SendUntilGood(
        _gatewayRequestManager, request, {.tries = 6, .pause = 1.5}, isSaved, [] {}, [] {}));
  }

 private:
  // Takes its arguments by value, because the routine goes on after Load has returned and
  // references could dangle. Waiting a frame keeps the callback from running inside the call to
  // Load.
  static engine::Routine AnswerInNextFrame(OnTutorialPersistenceLoadResult callback,
                                           TutorialLoadResult result) {
    co_await engine::NextFrame();
    callback(result);
  }

  engine::Ref<TutorialService> _service;
  engine::Ref<Networking::gateway::GatewayRequestManager> _gatewayRequestManager;
};

// The pointer leads into the table and is good only until Translate clears it for the next reply.
const TutorialObjective* TutorialService::FindTutorialObjective(const std::string& slug) const {
  return _tutorialObjectivesBySlug.contains(slug) ? &_tutorialObjectivesBySlug.at(slug) : nullptr;
}

const TutorialObjective* TutorialService::FindTutorialObjective(int32_t id) const {
  return _tutorialObjectivesById.contains(id) ? &_tutorialObjectivesById.at(id) : nullptr;
}

// The system is initialized even without tutorial data, and then finds the error in the load
// result.
void TutorialService::OnDataReceived(const Contents::GetDataResponseData& data) {
  auto persistence = std::make_shared<TutorialPersistence>(this, Gateway());
  if (data.Tutorial)
    persistence->LoadData = Translate(*data.Tutorial);
  else
    persistence->LoadData.Error = "no tutorial data received";
  _tutorialSystem.Initialize(persistence);
}

TutorialLoadResult TutorialService::Translate(const Contents::TutorialData& data) {
  TutorialLoadResult result;
  result.Success = true;
  _tutorialObjectivesById.clear();
  _tutorialObjectivesBySlug.clear();
  for (auto& [id, objective] : data.Objectives) {
    const std::string& slug = objective.Slug;
    _tutorialObjectivesBySlug[slug] = _tutorialObjectivesById[id] = {id, slug, objective.Target};
    result.Objectives[slug] = objective.Target;
    // An objective without progress is left out, not entered as zero.
    if (data.CurrentPlayerProgress.contains(id))
      result.CurrentProgress[slug] = data.CurrentPlayerProgress.at(id);
    if (data.Completed.contains(id)) result.Completed.insert(slug);
    if (data.MaxCompleted.contains(id)) result.MaxCompleted.insert(slug);
  }
  return result;
}

}  // namespace AshvarKradel::Tutorial
