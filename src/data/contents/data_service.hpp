#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Contents {
struct GetDataResponseData;
}

namespace AshvarKradel::Data {

// Hands the start-up data to the services that live on it.
class DataService : public engine::Component, public IService {
 public:
  engine::Event<const Contents::GetDataResponseData&> OnDataReceived;

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}
};

}  // namespace AshvarKradel::Data
