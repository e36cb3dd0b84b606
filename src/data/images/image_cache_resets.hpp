#pragma once
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Contents {
struct GetDataResponseData;
}

namespace AshvarKradel::Data {

// Hands the start-up data's orders to forget stored pictures to the pictures' cache.
class ImageCacheResets : public engine::Component, public IService {
 public:
  void OnInitialize() override {}
  void OnStart() override;
  void OnStop() override;

 private:
  void ResetImageCacheAccordingToData(const Contents::GetDataResponseData& responseData);
};

}  // namespace AshvarKradel::Data
