/*
 * Passes each cache reset in the received data to the image manager, with the server's time as the
 * present rather than the device's. Without a manager the resets are dropped.
 */
#include "data/images/image_cache_resets.hpp"

#include "data/contents/get_data_response_data.hpp"
#include "system/images/image_manager.hpp"

namespace AshvarKradel::Data {

void ImageCacheResets::OnDataReceived(const Contents::GetDataResponseData& responseData) {
  ImageManager* images = ImageManager::GetInstance();
  if (!images) return;
  auto now = engine::DateTime::FromUnixSeconds(double(responseData.ServerTime));
  for (auto& reset : responseData.CacheResetPerFiles)
    images->ClearCacheBeforeTime(reset.Category, reset.Filename, reset.ResetBeforeThisDate, now);
}

}  // namespace AshvarKradel::Data
