#include "data/time/server_time_scenelet.hpp"

#include "data/contents/data_service.hpp"

namespace zolvek::time {

AServerCountdownScenelet::AServerCountdownScenelet()
    : AServerTimeScenelet(&DataService::SubscribeCountdownToChronoChange,
                          &DataService::UnsubscribeCountdownToChronoChange,
                          &DataService::UpdateEndTimeOfCountdown) {}

APostTimeScenelet::APostTimeScenelet()
    : AServerTimeScenelet(&DataService::SubscribeChronoToChronoChange,
                          &DataService::UnsubscribeChronoToChronoChange,
                          &DataService::UpdateStartTimeOfChrono) {}

void AServerTimeScenelet::Initialize(DataService* dataService, engine::DateTime referenceTime) {
  _dataService = dataService;
  ChangeReferenceTimeTo(referenceTime);
  if (!_isSubscribed && IsRunning()) Subscribe();
}

void AServerTimeScenelet::ChangeReferenceTimeTo(engine::DateTime newReferenceTime) {
  _referenceTime = newReferenceTime;
  if (_isSubscribed) ((*_dataService).*_update)(this);
}

// The service answers at once with the time, and that may switch this off again.
void AServerTimeScenelet::Subscribe() {
  if (!_dataService || _isSubscribed) return;
  _isSubscribed = true;
  ((*_dataService).*_subscribe)(this);
}

void AServerTimeScenelet::Unsubscribe() {
  if (_dataService && _isSubscribed) ((*_dataService).*_unsubscribe)(this);
  _isSubscribed = false;
}

}  // namespace zolvek::time
