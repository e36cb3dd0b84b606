#pragma once
#include "data/service.hpp"

namespace AshvarKradel::Data {

// Hands the start-up data's orders to forget stored pictures to the pictures' cache.
class ImageCacheResets : public ServiceBase {
  void OnDataReceived(const Contents::GetDataResponseData& responseData) override;
};

}  // namespace AshvarKradel::Data
