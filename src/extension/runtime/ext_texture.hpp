#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/render/texture.hpp"

namespace zolvek::extension::runtime::ExtTexture {

using TexturePointer = std::shared_ptr<engine::Texture>;
enum class TextureFormat { RGB24, RGBA32, ARGB32 };

TexturePointer MakeTex(int width, int height, engine::Color col);
TexturePointer GetTexture(engine::Color color);           // one pixel
TexturePointer ToTexture2D(engine::Pixels renderTarget);  // opaque

bool SaveToPNG(const engine::Texture& texture, const std::string& path);
// Run-length encoded, in 24 or 32 bits a pixel.
std::string EncodeToTGA(const engine::Pixels& pixels, TextureFormat format = TextureFormat::RGBA32);
bool SupportsAlpha(TextureFormat format);
bool Equals(engine::Color32 first, engine::Color32 second);
// Of the packet that begins there: 0 for a run of one colour, 1 for single pixels.
int PacketType(const std::vector<engine::Color32>& data, size_t packetPosition);

}  // namespace zolvek::extension::runtime::ExtTexture
