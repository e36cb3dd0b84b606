#pragma once
#include <memory>
#include <string>

#include "engine/render/texture.hpp"

// Cuts pictures. Rows count from the bottom.
namespace ImageUtils {

using TexturePointer = std::shared_ptr<engine::Texture>;

// The first row (vertical) or column that isn't wholly transparent, from one end or the other.
int ScanTrim(const engine::Pixels& picture, bool startToEnd, bool vertical);
engine::Pixels Trimmed(const engine::Pixels& picture);  // without its transparent borders
TexturePointer CreateTrimed(const engine::Texture& image);
// A part around the middle, moved by the offset; null, with an error in the log, when the picture is smaller.
TexturePointer Crop(const engine::Texture& image, int targetWidth, int targetHeight, int offsetX,
                    int offsetY);

TexturePointer GetTexture2DFromRenderTexture(engine::Pixels rt);
bool DumpRenderTexture(const engine::Pixels& rt, const std::string& pngOutPath);
bool SaveTextureToLocation(const engine::Texture& texture, const std::string& outPath);
bool IsWhite(const engine::Texture& texture, float percentageOfWhite);  // more than that part of it

}  // namespace ImageUtils
