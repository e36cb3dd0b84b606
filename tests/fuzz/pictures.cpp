#include "engine/base/log.hpp"
#include "engine/render/texture.hpp"
#include "seeds.hpp"

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  const engine::Pixels sample{9, 7, std::vector<engine::Color32>(9 * 7, {200, 100, 50, 128})};
  PlantSeeds(*count, *arguments, {engine::EncodePng(sample), engine::EncodeJpeg(sample)});
  engine::PrintLog(false);
  return 0;
}

// A picture has as many pixels as it says.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  auto picture = engine::DecodePicture({data, size});
  if (picture && picture->data.size() != size_t(picture->width) * size_t(picture->height)) __builtin_trap();
  return 0;
}
