#pragma once
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/object/object.hpp"
#include "networking/vexl/format/i_vexl_serializer.hpp"

namespace VEXL {

// Writes a value as one message of the tagged format, and reads it back. Lists, tables and objects are packed
// once, in front of the root, however often the value holds them, and come back as one and the same.
// Whatever a damaged or hostile message holds, reading it ends: with a value, or with an exception.
class Serializer final : public IVexlSerializer {
 public:
  static constexpr uint8_t Version = 4;
  static bool debug;  // the library's debug lines

  std::string Encode(const engine::Value& value);
  engine::Value Decode(std::string_view bytes);
  engine::Value Decode(std::string_view bytes, size_t& startPosition);  // ends after the message

  // Reads ordinary messages (tables, lists, scalars) on a worker thread, as a Value. It throws on what only
  // the main thread can read. None while codecs are registered.
  static std::function<std::shared_ptr<void>(const std::string& message)> PlainReader();

  // The message as text: "04-00-02".
  std::string EncodeToString(const engine::Value& value, std::string_view splitter = "-");
  engine::Value DecodeFromString(std::string_view text, std::string_view splitter = "-");

  // Empty ones. They throw for types that messages may not name.
  static std::shared_ptr<TypedList> GeneratorList(const std::string& elementType);
  static std::shared_ptr<TypedDictionary> GeneratorDict(const std::string& keyType,
                                                        const std::string& valueType);

  // A whole message within another one.
  static std::string Compress(std::string_view message);
  static std::string Encrypt(std::string_view message);  // under a new key, which later readers need
  static bool IsBytesComressed(std::string_view message);
  static bool IsBytesEncrypted(std::string_view message);
  static std::string CryptoKey();
  static std::string CryptoIv();
  static void SetCryptoKey(std::string key);
  static void SetCryptoIv(std::string iv);

  // Codecs of further classes. Called by the plug-in manager.
  static bool PluginHandler(IVexlPlugin& plugin);
  static bool PluginRemove(IVexlPlugin& plugin);

  void EncodeHashtable(std::string& bytes, const engine::ValueTable& table) override;
  engine::Value DecodeHashtable(ByteReader& from) override;
  void EncodeArray(std::string& bytes, const TypedArray& array) override;
  engine::Value DecodeArray(ByteReader& from) override;
  void EncodeArrayList(std::string& bytes, const engine::ValueList& list) override;
  engine::Value DecodeArrayList(ByteReader& from) override;
  void EncodeList(std::string& bytes, const TypedList& list) override;
  engine::Value DecodeList(ByteReader& from) override;
  void EncodeDictionary(std::string& bytes, const TypedDictionary& dictionary) override;
  engine::Value DecodeDictionary(ByteReader& from) override;
  void EncodeValue(std::string& bytes, const engine::Value& value) override;
  engine::Value DecodeValue(ByteReader& from) override;
  void CountUnpacked(size_t bytes) override;
  void MadeInScene(engine::SceneObject& object) override;

 private:
  struct Entry {
    std::string_view bytes;  // read
    engine::Value value;
    enum class State { Unread, InProgress, Done } state = State::Unread;
    int height = 0;
  };

  void Clear();
  int32_t PackIndex(const engine::Value& value);
  std::string EncodeEntry(const engine::Value& value);
  void EncodeElements(std::string& bytes, const engine::ValueList& elements);
  void EncodeEntries(std::string& bytes, const engine::ValueTable& entries);

  engine::Value DecodeMessage(std::string_view bytes, size_t& position);
  engine::Value DecodeTagged(ByteReader& from);
  void ReadPack(ByteReader& from);
  engine::Value DecodeReference(ByteReader& from);
  engine::Value DecodeCompressed(ByteReader& from);
  engine::Value DecodeEncrypted(ByteReader& from);
  engine::Value DecodeInner(std::string_view message);
  engine::ValueList DecodeElements(ByteReader& from, size_t count);
  engine::ValueTable DecodeEntries(ByteReader& from, size_t count);

  // Of the message being written: what is packed already. The values stay, so that no address comes twice.
  std::unordered_map<const void*, int32_t> _indices;
  std::vector<engine::Value> _objectList;
  std::vector<std::string> _bytesList;

  std::vector<Entry> _entries;                                  // of the message being read
  std::vector<engine::Ref<engine::SceneObject>> _sceneObjects;  // made by it
  bool _hasPack = false;
  int _depth = 0;   // of the value being written or read
  int _height = 0;  // of the highest value read so far beside the current one
  size_t _unpacked = 0;
  bool _plainOnly = false;
};

}  // namespace VEXL
