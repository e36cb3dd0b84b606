#include <stdexcept>

#include "networking/vexl/kinds/engine_bodies.hpp"

namespace VEXL {

using engine::Value;
using engine::Vector2;
using engine::Vector3;

static constexpr int32_t kRgba = 4;  // the format of all textures here
static constexpr char kClamped = 1;

void EncodeTexture2D(std::string& bytes, const engine::Texture& texture, IVexlSerializer&) {
  std::string png = engine::EncodePng(texture.GetPixels());
  if (png.empty())
    throw std::runtime_error("the texture " + texture.Name() + " can't be written as a PNG file");
  Append(bytes, int32_t(texture.Width()));
  Append(bytes, int32_t(texture.Height()));
  Append(bytes, kRgba);
  bytes += kClamped;
  Append(bytes, int32_t(png.size()));
  AppendText(bytes, texture.Name());
  bytes += png;
}

// The picture has its own size; the written one and the format say nothing new.
Value DecodeTexture2D(ByteReader& from, IVexlSerializer& serializer) {
  from.Take(13);
  auto length = from.Read<uint32_t>();
  std::string name = from.ReadText();
  auto pixels = engine::DecodePicture(from.Take(length));
  if (!pixels) throw std::runtime_error("a message holds a texture that is no picture");
  serializer.CountUnpacked(pixels->data.size() * sizeof(engine::Color32));
  return Box(std::make_shared<engine::Texture>(name, std::move(*pixels)));
}

void EncodeTexture(std::string& bytes, const engine::Texture& texture, IVexlSerializer& serializer) {
  engine::ValueList colors;
  for (engine::Color32 pixel : texture.GetPixels().data) colors.push_back(Box(engine::Color(pixel)));
  std::string block;
  serializer.EncodeArray(block, {"Color", std::move(colors)});
  Append(bytes, int32_t(texture.Width()));
  Append(bytes, int32_t(texture.Height()));
  bytes += kClamped;
  Append(bytes, int32_t(block.size()));
  AppendText(bytes, texture.Name());
  bytes += block;
}

// A sprite here is a whole texture: two triangles around its pivot, one unit a pixel.
void EncodeSprite(std::string& bytes, const engine::Sprite& sprite, IVexlSerializer&) {
  Vector2 size;
  if (sprite.texture) size = {float(sprite.texture->Width()), float(sprite.texture->Height())};
  engine::Rect whole{0, 0, size.x, size.y};
  static constexpr Vector2 kCorners[] = {{0, 0}, {0, 1}, {1, 0}, {1, 1}};
  static constexpr uint16_t kTriangles[] = {0, 1, 2, 2, 1, 3};

  for (float border : {sprite.left, sprite.bottom, sprite.right, sprite.top}) Append(bytes, border);
  Append(bytes, Vector3((Vector2{0.5f, 0.5f} - sprite.pivot) * size));
  Append(bytes, Vector3(size));
  bytes.append(2, '\0');  // neither packed nor turned
  Append(bytes, sprite.pivot);
  bytes += char(1);
  Append(bytes, whole);
  Append(bytes, whole);
  Append(bytes, Vector2());
  Append(bytes, int32_t(std::size(kCorners)));
  for (Vector2 corner : kCorners) Append(bytes, (corner - sprite.pivot) * size);
  Append(bytes, int32_t(std::size(kTriangles)));
  Append(bytes, kTriangles);
  Append(bytes, int32_t(std::size(kCorners)));
  Append(bytes, kCorners);
}

}  // namespace VEXL
