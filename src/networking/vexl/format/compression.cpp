/*
 * Packs bytes into a bzip2 stream in one call, and unpacks a stream piece by piece up to a length
 * that the caller names.
 */
#include "networking/vexl/format/compression.hpp"

#include <bzlib.h>

#include <stdexcept>

namespace VEXL {

static constexpr int kBlockSize = 9;
static constexpr size_t kPiece = 1 << 16;

std::string Bzip2(std::string_view bytes) {
  std::string stream(bytes.size() + bytes.size() / 100 + 600, '\0');  // the longest that it can become
  // Goes in as the room there is, 1000 + 10 + 600 = 1610 for 1000 bytes, and comes out as the
  // stream's real size.
  auto length = unsigned(stream.size());
  int result = BZ2_bzBuffToBuffCompress(stream.data(), &length, const_cast<char*>(bytes.data()),
                                        unsigned(bytes.size()), kBlockSize, 0, 0);
  if (result != BZ_OK) throw std::runtime_error("the message can't be compressed");
  stream.resize(length);
  return stream;
}

namespace {
// Frees the decoder's memory also when Bunzip2 throws halfway.
struct Decompressor {
  bz_stream stream{};
  Decompressor() {
    if (BZ2_bzDecompressInit(&stream, 0, 0) != BZ_OK) throw std::runtime_error("no memory to decompress");
  }
  ~Decompressor() { BZ2_bzDecompressEnd(&stream); }
};
}  // namespace

// Grows with what really comes out: the announced length is only a promise.
std::string Bunzip2(std::string_view stream, size_t length) {
  Decompressor decompressor;
  decompressor.stream.next_in = const_cast<char*>(stream.data());
  decompressor.stream.avail_in = unsigned(stream.size());
  std::string bytes;
  while (bytes.size() < length) {
    // A piece is as large as all before it, but at least kPiece: when each comes out full, a
    // length of 200000 is read as 65536, 65536 and 68928.
    size_t done = bytes.size(), piece = std::min(length - done, std::max(done, kPiece));
    bytes.resize(done + piece);
    decompressor.stream.next_out = bytes.data() + done;
    decompressor.stream.avail_out = unsigned(piece);
    int result = BZ2_bzDecompress(&decompressor.stream);
    bytes.resize(done + piece - decompressor.stream.avail_out);
    // BZ_OK without new bytes means that the input has run out; without this test the loop would
    // not end.
    bool more = result == BZ_OK && bytes.size() > done;
    if (!more && (result != BZ_STREAM_END || bytes.size() < length))
      throw std::runtime_error("the compressed message is damaged");
  }
  return bytes;
}

}  // namespace VEXL
