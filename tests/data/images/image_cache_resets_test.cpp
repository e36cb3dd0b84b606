#include "data/images/image_cache_resets.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "support/picture_world.hpp"

using namespace AshvarKradel;

namespace {

class ImageCacheResets : public PictureWorld {};

TEST_F(ImageCacheResets, ComeWithTheStartUpData) {
  Start();
  run->images->SetImageVersion("shibi", "1.png", 2);
  run->images->SetImageVersion("emotes", "1.png", 2);
  auto* data = run->holder->Add<Data::DataService>();
  data->OnInitialize();
  run->holder->Add<Data::ImageCacheResets>()->OnStart();

  Contents::GetDataResponseData startUpData;
  startUpData.ServerTime = 1'000'000'000;
  startUpData.CacheResetPerFiles.resize(2);
  startUpData.CacheResetPerFiles[0].Read({{"category", "shibi"}, {"timestamp", 999'999'999}});
  startUpData.CacheResetPerFiles[1].Read({{"category", "emotes"}, {"timestamp", 1'000'000'001}});
  data->OnDataReceived(startUpData);
  EXPECT_EQ(run->images->GetImageVersion("shibi", "1.png"), -1);
  EXPECT_EQ(run->images->GetImageVersion("emotes", "1.png"), 2);  // not due yet
}

}  // namespace
