/*
 * Wraps a whole message in another one, compressed or enciphered, and reads it back. The wrapper
 * has the usual two header bytes and then its tag, so the third byte tells what it is. Reading
 * restores the inner bytes and gives them to DecodeInner.
 */
#include <stdexcept>

#include "networking/vexl/format/cipher.hpp"
#include "networking/vexl/format/compression.hpp"
#include "networking/vexl/format/message_format.hpp"
#include "networking/vexl/format/serializer.hpp"

namespace VEXL {

static constexpr size_t kMostUnpacked = 64 << 20;  // bytes in memory, of one message with all that it wraps

// One pair for the whole process. A peer reads enciphered messages only when it is given the same.
static CipherKey& SharedKey() {
  static CipherKey key = CipherKey::Random();
  return key;
}
std::string Serializer::CryptoKey() {
  return SharedKey().key;
}
std::string Serializer::CryptoIv() {
  return SharedKey().iv;
}
void Serializer::SetCryptoKey(std::string key) {
  SharedKey().key = std::move(key);
}
void Serializer::SetCryptoIv(std::string iv) {
  SharedKey().iv = std::move(iv);
}

static std::string Header(Tag tag) {
  return {char(Serializer::Version), 0, char(tag)};
}
static bool HasTag(std::string_view message, Tag tag) {
  // Without the cast a signed char would hold 254 as -2 and match neither tag.
  return message.size() > 2 && uint8_t(message[2]) == tag;
}

std::string Serializer::Compress(std::string_view message) {
  std::string stream = Bzip2(message), wrapped = Header(kCompressed);
  Append(wrapped, int32_t(stream.size()));
  Append(wrapped, int32_t(message.size()));
  return wrapped + stream;
}

std::string Serializer::Encrypt(std::string_view message) {
  // Replaces the pair on every call, so CryptoKey and CryptoIv must be asked before the next one.
  SharedKey() = CipherKey::Random();
  return Header(kEncrypted) + Encipher(message, SharedKey());
}

bool Serializer::IsBytesComressed(std::string_view message) {
  return HasTag(message, kCompressed);
}
bool Serializer::IsBytesEncrypted(std::string_view message) {
  return HasTag(message, kEncrypted);
}

void Serializer::CountUnpacked(size_t bytes) {
  _unpacked += bytes;
  if (_unpacked > kMostUnpacked) throw std::runtime_error("a message unpacks to too many bytes");
}

engine::Value Serializer::DecodeCompressed(ByteReader& from) {
  auto compressed = from.Read<uint32_t>(), length = from.Read<uint32_t>();
  std::string_view stream = from.Take(compressed);
  // Charged before Bunzip2 runs, so a length over the limit costs no unpacking.
  CountUnpacked(length);
  return DecodeInner(Bunzip2(stream, length));
}

engine::Value Serializer::DecodeEncrypted(ByteReader& from) {
  // Encrypt writes no length, so this takes all that is left. The zero bytes that fill the last
  // block stay behind the inner message, and DecodeInner ignores where that ended.
  return DecodeInner(Decipher(from.Take(from.Left()), SharedKey()));
}

// A message of its own, with a pack of its own.
engine::Value Serializer::DecodeInner(std::string_view message) {
  auto entries = std::exchange(_entries, {});
  bool hadPack = std::exchange(_hasPack, false);
  size_t position = 0;
  // Depth, height and unpacked bytes are not reset here, so messages wrapped in each other share
  // one set of limits.
  engine::Value value = DecodeMessage(message, position);
  _entries = std::move(entries);
  _hasPack = hadPack;
  return value;
}

}  // namespace VEXL
