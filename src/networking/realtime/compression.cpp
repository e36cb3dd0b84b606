/*
 * Packs a JSON value into gzip bytes and unpacks gzip bytes into UTF-8 text, both through zlib.
 * Both directions give a result only when zlib has reported the end of the stream, so half a text
 * is never returned.
 */
#include "networking/realtime/compression.hpp"

#include <zlib.h>

#include "engine/base/unicode.hpp"
#include "engine/format/json.hpp"

static constexpr int kGzip = 15 + 16;  // the largest window, in the gzip format
static constexpr int kMemory = 8;
static constexpr size_t kLargestText = 8u << 20;  // far above any honest reply
static constexpr size_t kPiece = 1 << 16;

std::optional<std::string> Compression::ZipJSON(const engine::Value& jsn) try {
  std::string text = engine::WriteJson(jsn);
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGzip, kMemory, Z_DEFAULT_STRATEGY) != Z_OK)
    return {};
  // deflateBound is the most this stream can need, so one deflate with Z_FINISH is enough. The
  // string is cut afterwards to what was written.
  std::string bytes(deflateBound(&stream, text.size()), '\0');
  stream.next_in = reinterpret_cast<Bytef*>(text.data());
  stream.avail_in = uInt(text.size());
  stream.next_out = reinterpret_cast<Bytef*>(bytes.data());
  stream.avail_out = uInt(bytes.size());
  int result = deflate(&stream, Z_FINISH);
  bytes.resize(stream.total_out);
  deflateEnd(&stream);
  return result == Z_STREAM_END ? std::optional(bytes) : std::nullopt;
} catch (const std::exception&) {  // a value that JSON has no form for
  return {};
}

// A byte-order mark tells how the text is written; without one it is UTF-8.
static std::string Decode(std::string bytes) {
  if (bytes.starts_with("\xEF\xBB\xBF")) return bytes.substr(3);
  bool highFirst = bytes.starts_with("\xFE\xFF");
  if (!highFirst && !bytes.starts_with("\xFF\xFE")) return bytes;
  std::u16string units;
  // Starts behind the two-byte mark and takes whole pairs, so an odd last byte is left out. After
  // FE FF the bytes 00 41 give 0x0041, the letter A; after FF FE the two offsets swap, and 41 00
  // gives the same.
  for (size_t i = 2; i + 1 < bytes.size(); i += 2)
    units += char16_t(uint8_t(bytes[i + !highFirst]) << 8 | uint8_t(bytes[i + highFirst]));
  return engine::ToUtf8(units);
}

std::optional<std::string> Compression::UnZip(const std::string& byteArray) {
  z_stream stream{};
  if (inflateInit2(&stream, kGzip) != Z_OK) return {};
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(byteArray.data()));
  stream.avail_in = uInt(byteArray.size());
  std::string bytes, piece(kPiece, '\0');
  int result = Z_OK;
  // Input that breaks off makes inflate report Z_BUF_ERROR, which ends the loop. The size is
  // checked between pieces, so the text can pass the limit by one piece at most. A loop stopped by
  // the size leaves result at Z_OK, and the caller gets nothing.
  while (result == Z_OK && bytes.size() <= kLargestText) {
    stream.next_out = reinterpret_cast<Bytef*>(piece.data());
    stream.avail_out = uInt(piece.size());
    result = inflate(&stream, Z_NO_FLUSH);
    bytes.append(piece, 0, piece.size() - stream.avail_out);
  }
  inflateEnd(&stream);
  return result == Z_STREAM_END ? std::optional(Decode(std::move(bytes))) : std::nullopt;
}
