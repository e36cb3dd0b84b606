/*
 * Builds textures from a colour or a pixel buffer and turns pixels into PNG files or TGA bytes.
 * The makers end in NewTexture, which takes the pixels over. EncodeToTGA writes an 18-byte header,
 * then cuts the pixels into packets: PacketType tells what begins at a place, PacketLength how far
 * it goes.
 */
#include "extension/runtime/ext_texture.hpp"

#include <algorithm>

#include "engine/storage/files.hpp"

namespace zolvek::extension::runtime::ExtTexture {

using engine::Color32;

static TexturePointer NewTexture(engine::Pixels pixels) {
  return std::make_shared<engine::Texture>("ExtTexture", std::move(pixels));
}

TexturePointer MakeTex(int width, int height, engine::Color col) {
  // Both sides are widened before the product, so a large size does not overflow int.
  return NewTexture({width, height, std::vector<Color32>(size_t(width) * size_t(height), col)});
}
TexturePointer GetTexture(engine::Color color) {
  return MakeTex(1, 1, color);
}
TexturePointer ToTexture2D(engine::Pixels renderTarget) {
  for (Color32& pixel : renderTarget.data) pixel.a = 255;
  return NewTexture(std::move(renderTarget));
}

bool SaveToPNG(const engine::Texture& texture, const std::string& path) {
  return engine::files::Write(path, engine::EncodePng(texture.GetPixels()));
}

bool SupportsAlpha(TextureFormat format) {
  return format != TextureFormat::RGB24;
}

bool Equals(Color32 first, Color32 second) {
  return first == second;
}
// The last pixel has no neighbour and counts as single: A A B gives 0, 1, 1.
int PacketType(const std::vector<Color32>& data, size_t packetPosition) {
  size_t next = packetPosition + 1;
  return next < data.size() && Equals(data[packetPosition], data[next]) ? 0 : 1;
}

// How many pixels the packet at this place holds: up to the first that breaks the run, or that begins one.
static size_t PacketLength(const std::vector<Color32>& pixels, size_t at, size_t end, bool run) {
  // For A B C C without a run, last stops on the first C: the length is 3, and the second C opens
  // the next packet.
  size_t last = at;
  while (last + 1 < end && Equals(pixels[last], pixels[last + 1]) == run) ++last;
  return last - at + 1;
}

std::string EncodeToTGA(const engine::Pixels& pixels, TextureFormat format) {
  bool alpha = SupportsAlpha(format);
  std::string file(18, '\0');
  file[2] = 10;  // true colour in run lengths
  // Low byte first: 300 is stored as 44, 1.
  auto putShort = [&](size_t at, int number) {
    file[at] = char(number & 255);
    file[at + 1] = char(number >> 8 & 255);
  };
  putShort(12, pixels.width);
  putShort(14, pixels.height);
  file[16] = alpha ? 32 : 24;

  std::vector<Color32> data;  // from the bottom row up
  for (int y = pixels.height; y-- > 0;)
    data.insert(data.end(), &pixels.At(0, y), &pixels.At(0, y) + pixels.width);
  for (size_t at = 0; at < data.size();) {
    // The length has seven bits in the packet's first byte, so 130 equal pixels become packets of
    // 128 and 2.
    size_t end = std::min(at + 128, data.size());
    bool run = PacketType(data, at) == 0;
    size_t length = PacketLength(data, at, end, run);
    // The top bit marks a run: five equal pixels give 132 and one colour, five different ones give
    // 4 and five colours.
    file += char(length - 1 + (run ? 128 : 0));
    for (size_t i = at; i < at + (run ? 1 : length); ++i) {
      file += {char(data[i].b), char(data[i].g), char(data[i].r)};
      if (alpha) file += char(data[i].a);
    }
    // Moves on by the pixels covered, not by those written; the length is at least 1, so the loop
    // ends.
    at += length;
  }
  return file;
}

}  // namespace zolvek::extension::runtime::ExtTexture
