#include "data/images/image_cache_resets.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "system/images/image_manager.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Data {

void ImageCacheResets::OnStart() {
  zolvek::system::Get<DataService>()->OnDataReceived.Add(this,
                                                         &ImageCacheResets::ResetImageCacheAccordingToData);
}

void ImageCacheResets::OnStop() {
  if (auto data = zolvek::system::Get<DataService>())
    data->OnDataReceived.Remove(this, &ImageCacheResets::ResetImageCacheAccordingToData);
}

void ImageCacheResets::ResetImageCacheAccordingToData(const Contents::GetDataResponseData& responseData) {
  ImageManager* images = ImageManager::GetInstance();
  if (!images) return;
  auto now = engine::DateTime::FromUnixSeconds(double(responseData.ServerTime));
  for (auto& reset : responseData.CacheResetPerFiles)
    images->ClearCacheBeforeTime(reset.Category, reset.Filename, reset.ResetBeforeThisDate, now);
}

}  // namespace AshvarKradel::Data
