#pragma once
#include "data/time/i_updatable_time.hpp"
#include "engine/object/component.hpp"

namespace AshvarKradel::Data {
class DataService;
}

namespace zolvek::time {

// Follows the server's clock while it is switched on, from its initialisation on.
class AServerTimeScenelet : public engine::Component, public IUpdatableTime {
 public:
  using DataService = AshvarKradel::Data::DataService;

  engine::DateTime ReferenceTime() const override { return _referenceTime; }
  virtual void Initialize(DataService* dataService, engine::DateTime referenceTime);
  void OnEnable() override { Subscribe(); }
  void OnDisable() override { Unsubscribe(); }

 protected:
  using Registration = void (DataService::*)(IUpdatableTime*);
  AServerTimeScenelet(Registration subscribe, Registration unsubscribe, Registration update)
      : _subscribe(subscribe), _unsubscribe(unsubscribe), _update(update) {}
  void ChangeReferenceTimeTo(engine::DateTime newReferenceTime);
  void Subscribe();
  void Unsubscribe();

 private:
  Registration _subscribe, _unsubscribe, _update;
  engine::DateTime _referenceTime;
  engine::Ref<DataService> _dataService;
  bool _isSubscribed = false;
};

// Shows the time left until a moment.
class AServerCountdownScenelet : public AServerTimeScenelet {
 public:
  AServerCountdownScenelet();
  void ChangeEndTimeTo(engine::DateTime newEndTime) { ChangeReferenceTimeTo(newEndTime); }
  void SubscribeToCountdownChange() { Subscribe(); }
  void UnsubscribeToCountdownChange() { Unsubscribe(); }
};

// Shows the time since a moment.
class APostTimeScenelet : public AServerTimeScenelet {
 public:
  APostTimeScenelet();
  void ChangeStartTime(engine::DateTime newStartTime) { ChangeReferenceTimeTo(newStartTime); }
  void SubscribeToChronoChange() { Subscribe(); }
  void UnsubscribeToChronoChange() { Unsubscribe(); }
};

}  // namespace zolvek::time
