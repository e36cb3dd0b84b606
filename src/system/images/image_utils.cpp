#include "system/images/image_utils.hpp"

#include <algorithm>

#include "engine/base/log.hpp"
#include "engine/storage/files.hpp"

namespace ImageUtils {

using engine::Color32;
using engine::Pixels;

static bool HasInk(const Pixels& picture, int index, bool vertical) {
  for (int i = 0; i < (vertical ? picture.width : picture.height); ++i)
    if ((vertical ? picture.At(i, picture.height - 1 - index) : picture.At(index, i)).a > 0) return true;
  return false;
}

int ScanTrim(const Pixels& picture, bool startToEnd, bool vertical) {
  int last = (vertical ? picture.height : picture.width) - 1;
  for (int i = 0; i <= last; ++i)
    if (int index = startToEnd ? i : last - i; HasInk(picture, index, vertical)) return index;
  return startToEnd ? 0 : last;
}

// What lies beyond an edge has the edge's colour.
static Pixels Part(const Pixels& source, int left, int bottom, int width, int height) {
  Pixels part{width, height, std::vector<Color32>(size_t(width) * size_t(height))};
  int top = source.height - bottom - height;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      part.At(x, y) =
          source.At(std::clamp(left + x, 0, source.width - 1), std::clamp(top + y, 0, source.height - 1));
  return part;
}

Pixels Trimmed(const Pixels& picture) {
  int left = ScanTrim(picture, true, false), right = ScanTrim(picture, false, false);
  int bottom = ScanTrim(picture, true, true), top = ScanTrim(picture, false, true);
  return Part(picture, left, bottom, right - left + 1, top - bottom + 1);
}

TexturePointer CreateTrimed(const engine::Texture& image) {
  return std::make_shared<engine::Texture>(image.Name() + "_trimmed", Trimmed(image.GetPixels()));
}

TexturePointer Crop(const engine::Texture& image, int targetWidth, int targetHeight, int offsetX,
                    int offsetY) {
  if (image.Width() < targetWidth || image.Height() < targetHeight) {
    engine::LogError("CreateLittlerTextureFromTexture error target image is bigger then source");
    return nullptr;
  }
  int left = offsetX + (image.Width() - targetWidth) / 2;
  int bottom = offsetY + (image.Height() - targetHeight) / 2;
  return std::make_shared<engine::Texture>("trimed " + image.Name(),
                                           Part(image.GetPixels(), left, bottom, targetWidth, targetHeight));
}

TexturePointer GetTexture2DFromRenderTexture(Pixels rt) {
  return std::make_shared<engine::Texture>("", std::move(rt));
}
bool DumpRenderTexture(const Pixels& rt, const std::string& pngOutPath) {
  return engine::files::Write(pngOutPath, engine::EncodePng(rt));
}
bool SaveTextureToLocation(const engine::Texture& texture, const std::string& outPath) {
  return DumpRenderTexture(texture.GetPixels(), outPath);
}

bool IsWhite(const engine::Texture& texture, float percentageOfWhite) {
  const auto& pixels = texture.GetPixels().data;
  auto white = std::ranges::count(pixels, Color32{255, 255, 255, 255});
  return float(white) / float(pixels.size()) > percentageOfWhite / 100;
}

}  // namespace ImageUtils
