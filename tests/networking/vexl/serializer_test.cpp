/*
 * Pins down the VEXL message format by comparing exact bytes, by round trips and by feeding in
 * damaged messages. A message is a two-byte header and a value; tables, lists and objects go into
 * a pack of numbered entries ahead of the root, which refers to them by index. Described classes
 * travel by member name, other classes need a codec added through PluginManager. The type
 * register, the plugins, the cipher key and the time zone are process-wide, so a test that changes
 * them can affect those after it.
 */
#include "networking/vexl/format/serializer.hpp"

#include <gtest/gtest.h>

#include "engine/object/object.hpp"
#include "networking/vexl/format/codecs.hpp"
#include "networking/vexl/format/text_form.hpp"
#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/kinds/plain_kinds.hpp"
#include "networking/vexl/kinds/types.hpp"
#include "networking/vexl/managers/plugin_manager.hpp"
#include "networking/vexl/uerror.hpp"
#include "networking/vexl/ulog.hpp"
#include "support/log_recorder.hpp"

using namespace VEXL;
using engine::Value;
using engine::ValueTable;

namespace {

// Takes the bytes as hexadecimal pairs with spaces between them, the same form that Encode below
// returns.
Value Decode(std::string_view hex) {
  return Serializer().Decode(DecodeBytes(hex, " "));
}
std::string Encode(const Value& value) {
  return Serializer().EncodeToString(value, " ");
}
Value Again(const Value& value) {
  return Serializer().Decode(Serializer().Encode(value));
}
// Converts to a pointer to the base class first, the form in which a Value takes objects.
template <class Object, class... Parts>
Value Make(Parts... parts) {
  return std::shared_ptr<engine::ValueObject>(std::make_shared<Object>(parts...));
}

// The table {"a": 1} shows the layout: FA, one entry, then its length 10, which is 16 in decimal:
// tag 1, count 4, key 6 and value 5. The closing FB with index 0 is the root. In nested values the
// inner one is written first, so the inner list is entry 0 and the outer list entry 1. Numbers are
// stored low byte first, as in 258, which starts 02 01.
TEST(Serializer, WritesAndReadsTheseBytes) {
  struct Case {
    Value value;
    const char* bytes;
  } cases[] = {
      {nullptr, "04 00 00"},
      {true, "04 00 02"},
      {false, "04 00 01"},
      {7, "04 00 03 07 00 00 00"},
      {-1.5f, "04 00 04 00 00 C0 BF"},
      {"abc", "04 00 05 03 00 00 00 61 62 63"},
      {engine::DateTime::FromTicks(258), "04 00 09 02 01 00 00 00 00 00 40"},
      {Value::Table(), "04 00 FA 01 00 00 00 05 00 00 00 0C 00 00 00 00 FB 00 00 00 00"},
      {Value::Table({{"a", 1}}),
       "04 00 FA 01 00 00 00 10 00 00 00 0C 01 00 00 00 05 01 00 00 00 61 03 01 00 00 00 FB 00 00 00 00"},
      {Value::List({Value::List()}),
       "04 00 FA 02 00 00 00 05 00 00 00 0B 00 00 00 00 0A 00 00 00 0B 01 00 00 00 FB 00 00 00 00 FB 01 00 "
       "00 00"},
      {Value::Table({{"success", true}, {"data", Value::Table()}}),
       "04 00 FA 02 00 00 00 05 00 00 00 0C 00 00 00 00 20 00 00 00 0C 02 00 00 00 05 07 00 00 00 73 75 63 "
       "63 65 73 "
       "73 02 05 04 00 00 00 64 61 74 61 FB 00 00 00 00 FB 01 00 00 00"},
  };
  for (auto& [value, bytes] : cases) {
    EXPECT_EQ(Encode(value), bytes);
    // The same bytes must also read back as the value, so writer and reader cannot drift apart
    // together unnoticed.
    EXPECT_EQ(Decode(bytes), value) << bytes;
  }
  // Without a second argument the pairs are split at dashes; an empty separator means that they
  // follow each other directly.
  EXPECT_EQ(Serializer().DecodeFromString("04-00-02"), Value(true));
  EXPECT_EQ(Serializer().DecodeFromString("040002", ""), Value(true));
}

// Sharing goes by identity and not by content: the third table equals the first two but stays a
// separate object after the trip.
TEST(Serializer, OneTableInTwoPlacesStaysOne) {
  Value table = Value::Table({{1, "one"}});
  Value read = Again(Value::List({table, table, Value::Table({{1, "one"}})}));
  EXPECT_TRUE(read[0].IsSame(read[1]));
  EXPECT_FALSE(read[0].IsSame(read[2]));
  EXPECT_EQ(read[0], read[2]);
}

template <class T>
void ExpectBack(T content) {
  EXPECT_EQ(Unbox<T>(Again(Box(content))), content);
}

TEST(Serializer, VectorsAndTheirKinComeBack) {
  ExpectBack(engine::Vector2{1, 2});
  ExpectBack(engine::Vector3{1, 2, 3});
  ExpectBack(Vector4{1, 2, 3, 4});
  ExpectBack(engine::Quaternion{1, 2, 3, 4});
  ExpectBack(engine::Color{0.1f, 0.2f, 0.3f, 0.4f});
  ExpectBack(engine::Rect{1, 2, 3, 4});
  ExpectBack(engine::Matrix4x4::TRS({1, 2, 3}, {}, {2, 2, 2}));
  ExpectBack(Bounds{{1, 2, 3}, {4, 5, 6}});
  ExpectBack(BoneWeight{{1, 0.5f}, {3, 4, 5, 6}});
  // Vectors are written in place after their tag, with no pack and no reference: two floats of 4
  // bytes each.
  EXPECT_EQ(Encode(Box(engine::Vector2{1, 2})), "04 00 10 00 00 80 3F 00 00 00 40");
}

TEST(Serializer, TypedCollectionsKeepTheNamesOfTheirTypes) {
  Value array = Make<TypedArray>("int32", engine::ValueList{1, 2});
  // Each byte takes three characters in this text, so 33 skips 11 bytes: header 2, pack tag 1,
  // entry count 4 and entry length 4. The 56 characters are 19 bytes without a last space, which
  // ends after the first element.
  EXPECT_EQ(Encode(array).substr(33, 56), "0A 02 00 00 00 05 00 00 00 69 6E 74 33 32 03 01 00 00 00");
  EXPECT_EQ(Again(array).Object<TypedArray>()->elements, (engine::ValueList{1, 2}));
  Value list = Again(Make<TypedList>("Vector3", engine::ValueList{}));
  EXPECT_EQ(list.Object<TypedList>()->elementType, "Vector3");
  EXPECT_FALSE(list.Object<TypedArray>());
  Value words = Again(Make<TypedDictionary>("text", "text", ValueTable{{"hello", "bonjour"}}));
  EXPECT_EQ(words.Object<TypedDictionary>()->entries["hello"], Value("bonjour"));
  // The element type is looked up by its name, so an unknown one fails even when the list is
  // empty.
  EXPECT_THROW(Again(Make<TypedList>("Unheard.Of", engine::ValueList{})), std::runtime_error);
}

TEST(Serializer, LocalTimesTravelAsUtc) {
  // In this notation the sign is reversed: XYZ-3 is three hours ahead of UTC, so noon here is 9:00
  // UTC. The C library picks up the new zone once tzset is called.
  setenv("TZ", "XYZ-3", 1);
  tzset();
  using engine::DateTime;
  DateTime noon = DateTime::FromCalendar({2023, 6, 1, 12}, DateTime::Kind::Local);
  std::string message = Serializer().Encode(noon);
  EXPECT_EQ(Serializer().Decode(message).AsDate(), noon);
  setenv("TZ", "UTC", 1);
  tzset();
  DateTime elsewhere = Serializer().Decode(message).AsDate();
  // The same message read in another zone names the same moment, so the hour becomes 9 while the
  // kind stays Local.
  EXPECT_EQ(elsewhere.Calendar().hour, 9);
  EXPECT_EQ(elsewhere.kind, DateTime::Kind::Local);
}

// ---- objects

struct Hero : Record {
  std::string name;
  int level = 0, fatigue = 0;
  Value friends;
  int Power() const { return level * 10; }
  const std::string& Title() const { return _title; }
  void SetTitle(const std::string& title) { _title = title; }
  // Raises the level by the number of arguments and not by their values, which lets the tests
  // count what was passed.
  Value Train(const engine::ValueList& lessons) {
    level += int(lessons.size());
    return level;
  }
  const ClassInfo& Class() const override {
    static const ClassInfo info =
        Describe<Hero>("Test.Hero")
            .Property("Title", &Hero::Title, &Hero::SetTitle)
            .Property("Power", &Hero::Power, static_cast<void (Hero::*)(int)>(nullptr))
            .Field("name", &Hero::name)
            .Field("level", &Hero::level)
            .Field("fatigue", &Hero::fatigue, {.NotSerialized = true})
            .Field("friends", &Hero::friends)
            .Method("Train", &Hero::Train);
    return info;
  }

 private:
  std::string _title = "none";
};

TEST(Serializer, RecordsTravelByTheNamesOfTheirMembers) {
  // The reader finds classes by name, so the class must be registered first. Other tests register
  // it again, which has to stay harmless.
  RegisterType(Hero().Class());
  auto hero = std::make_shared<Hero>();
  hero->name = "Aïcha";
  hero->level = hero->fatigue = 3;
  // The default title is "none", so reading back an empty title proves that the empty text was
  // really sent and set.
  hero->SetTitle("");
  hero->friends = Value::List({Make<UError>()});
  Value read = Again(std::shared_ptr<engine::ValueObject>(hero));
  auto* copy = read.Object<Hero>();
  ASSERT_TRUE(copy);
  EXPECT_EQ(copy->name, "Aïcha");
  EXPECT_EQ(copy->level, 3);
  // Was 3 in the source, but the field is marked NotSerialized, so the copy keeps its default.
  EXPECT_EQ(copy->fatigue, 0);
  EXPECT_EQ(copy->Title(), "");
  EXPECT_TRUE(copy->friends[0].Object<UError>());
}

// Builds an object message by hand, so that it can hold members the encoder would not write. It
// has tag 200, the class name, the member count and then names with values.
std::string ObjectMessage(const std::string& className, const ValueTable& members) {
  std::string bytes{4, 0, char(200)};
  AppendText(bytes, className);
  Append(bytes, int32_t(members.Size()));
  for (auto& [name, value] : members) {
    AppendText(bytes, name.AsText());
    // Drops the two header bytes of the value. This suits only values written in place; a table
    // would bring its own pack into the middle of the message.
    bytes += Serializer().Encode(value).substr(2);
  }
  return bytes;
}

// A member that cannot be set does not stop the others: the text for "level" is logged and leaves
// 0, "Power" and "Train" change nothing, and "name" after them is still set. Null for a text
// property gives an empty text.
TEST(Serializer, AMessageSetsOnlyWhatAClassLists) {
  RegisterType(Hero().Class());
  LogRecorder log;
  ULog::UseDebug = true;
  std::string message = ObjectMessage("Test.Hero", {{"unheard", 1},
                                                    {"Train", 5},
                                                    {"level", "no number"},
                                                    {"Power", 7},
                                                    {"name", "Bo"},
                                                    {"Title", nullptr}});
  Value read = Serializer().Decode(message);
  // The flag is static, so it is switched off again before later tests run.
  ULog::UseDebug = false;
  auto* hero = read.Object<Hero>();
  ASSERT_TRUE(hero);
  EXPECT_EQ(hero->name, "Bo");
  EXPECT_EQ(hero->level, 0);
  EXPECT_EQ(hero->Title(), "");
  EXPECT_TRUE(log.Has("Member unheard not find in Test.Hero"));
  EXPECT_TRUE(log.Has("ERROR on set FieldInfo: CLASS: Test.Hero FIELD: level\n"));
  EXPECT_TRUE(Serializer().Decode(ObjectMessage("X", {})).IsNone());
  EXPECT_TRUE(Serializer().Decode(ObjectMessage("Unheard.Of", {})).IsNone());
  // An unknown class without members reads as nothing, but one with members throws.
  EXPECT_THROW(Serializer().Decode(ObjectMessage("Unheard.Of", {{"a", 1}})), std::runtime_error);
}

TEST(ClassInfo, TablesReachFieldsPropertiesAndMethods) {
  Hero hero;
  HashtableToObject(
      {{"Train", Make<TypedArray>("object", engine::ValueList{1, 2, 3})}, {"name", "Cy"}, {"no", 1}}, hero);
  // The array is spread into the arguments of Train, so three lessons raise the level from 0 to 3.
  EXPECT_EQ(hero.level, 3);
  EXPECT_EQ(hero.name, "Cy");
  // The third argument limits which members are touched and gives their order: level becomes 7
  // first, then Train with the single argument 5 adds one, giving 8. "name" is not listed and
  // stays "Cy", and "absent" is ignored.
  HashtableToObject({{"Train", 5}, {"level", 7}, {"name", "Di"}}, hero, {"level", "Train", "absent"});
  EXPECT_EQ(hero.level, 8);
  EXPECT_EQ(hero.name, "Cy");
}

// ---- codecs

struct Coin : engine::ValueObject {
  explicit Coin(int worth) : worth(worth) {}
  int worth;
};

// Writes its own tag byte in ObjectEncode, but ObjectDecode starts right after that byte, at the
// table. The two must agree on the "worth" key.
struct CoinCodec : engine::Object, IObjectSerializer {
  std::string PluginType() const override { return UPluginType::Serialize; }
  std::type_index ObjectType() const override { return typeid(Coin); }
  uint8_t ObjectCode() const override { return 99; }
  std::string ObjectEncode(const Value& source, IVexlSerializer& serializer) override {
    std::string bytes{char(ObjectCode())};
    serializer.EncodeHashtable(bytes, {{"worth", source.Object<Coin>()->worth}});
    return bytes;
  }
  Value ObjectDecode(ByteReader& from, IVexlSerializer& serializer) override {
    return Make<Coin>(serializer.DecodeHashtable(from)["worth"].AsInt());
  }
};

TEST(Serializer, PluggedInCodecsCarryTheirClass) {
  EXPECT_THROW(Again(Make<Coin>(5)), std::runtime_error);
  CoinCodec codec, second;
  PluginManager::AddPlugin(codec);
  EXPECT_EQ(Again(Value::List({Make<Coin>(5)}))[0].Object<Coin>()->worth, 5);
  // The second codec claims the same class and code as the first, so adding it is refused.
  EXPECT_THROW(PluginManager::AddPlugin(second), std::runtime_error);
  PluginManager::RemovePlugin(codec);
  // With the codec removed the class is as unwritable as it was at the start.
  EXPECT_THROW(Again(Make<Coin>(5)), std::runtime_error);
}

struct Rookie final : Hero {
  Rookie() { level = 1; }
  const ClassInfo& Class() const override {
    static const ClassInfo info = Describe<Rookie>("Test.Rookie").DerivesFrom(Hero().Class());
    return info;
  }
};

// Writes the level of a Hero as a Coin. The class and code are still those of CoinCodec, so the
// reader returns a Coin and not a Hero.
struct LevelCodec : CoinCodec {
  std::string ObjectEncode(const Value& source, IVexlSerializer& serializer) override {
    return CoinCodec::ObjectEncode(Make<Coin>(source.Object<Hero>()->level), serializer);
  }
};

TEST(Serializer, ACodecCanServeTheClassesBelowItsOwn) {
  RegisterType(Hero().Class());
  LevelCodec codec;
  PluginManager::AddPlugin(codec);
  // This entry covers classes derived from Hero but not Hero itself: the Rookie, whose level is 1,
  // arrives as a Coin worth 1, while the Hero still travels as a record.
  BaseTypeEncoders[typeid(Hero)] = &codec;
  Value read = Again(Value::List({Make<Rookie>(), Make<Hero>()}));
  EXPECT_EQ(read[0].Object<Coin>()->worth, 1);
  EXPECT_TRUE(read[1].Object<Hero>());
  PluginManager::RemovePlugin(codec);
}

// ---- vectors as text

TEST(TextForm, VectorsTakeEitherDecimalSign) {
  // With ";" between the numbers both "1.5" and "3,25" are decimals, and a separator after the
  // last number is allowed. When the comma separates, as in the next line, only the point is left
  // for decimals.
  EXPECT_EQ(ParseVector3("1.5;-2;3,25;"), (engine::Vector3{1.5f, -2, 3.25f}));
  EXPECT_EQ(ParseVector3("1.5,2,3", ','), (engine::Vector3{1.5f, 2, 3}));
  EXPECT_EQ(ParseQuaternion("0,5|1|2|3", '|'), (engine::Quaternion{0.5f, 1, 2, 3}));
  EXPECT_THROW(ParseVector3("1;2"), std::exception);
  EXPECT_THROW(ParseVector3("1;2;x"), std::exception);
}

// ---- wrappers

TEST(Serializer, WrappedMessagesReadLikePlainOnes) {
  Value value = Value::Table({{"text", std::string(100'000, 'x')}, {"list", Value::List({1, 2})}});
  // The long run of one letter compresses well, so the limit of 1000 bytes shows that compression
  // took place.
  std::string message = Serializer().Encode(value);
  std::string compressed = Serializer::Compress(message);
  EXPECT_LT(compressed.size(), 1000u);
  EXPECT_TRUE(Serializer::IsBytesComressed(compressed) && !Serializer::IsBytesEncrypted(compressed));
  EXPECT_EQ(Serializer().Decode(compressed), value);

  // Encrypts what is already compressed, so Decode has to take off two layers, the cipher first.
  std::string encrypted = Serializer::Encrypt(compressed);
  EXPECT_TRUE(Serializer::IsBytesEncrypted(encrypted));
  EXPECT_EQ(Serializer().Decode(encrypted), value);
  std::string key = Serializer::CryptoKey(), iv = Serializer::CryptoIv();
  // Encrypting again replaces the static key. The earlier message can then be read only after its
  // own key and vector are put back, which is why both were saved before this call.
  Serializer::Encrypt(message);
  EXPECT_NE(Serializer::CryptoKey(), key);
  Serializer::SetCryptoKey(key);
  Serializer::SetCryptoIv(iv);
  EXPECT_EQ(Serializer().Decode(encrypted), value);
}

// ---- what is no message, or no honest one

TEST(Serializer, DamagedMessagesFailOrReadAsNothing) {
  struct Case {
    const char* what;
    const char* bytes;
    bool fails;
  } cases[] = {
      {"empty", "", true},
      {"a header alone", "04 00", true},
      {"the reserved tag", "04 00 FC", false},
      {"an unlisted tag", "04 00 1F 01 02", false},
      {"a text longer than the message", "04 00 05 09 00 00 00 61", true},
      {"a text of negative length", "04 00 05 FF FF FF FF 61", true},
      {"two thousand million elements", "04 00 0B FF FF FF 7F 00 00 00", true},
      {"an entry that refers to itself",
       "04 00 FA 01 00 00 00 0A 00 00 00 0B 01 00 00 00 FB 00 00 00 00 FB 00 00 00 00", true},
      {"a reference past the pack", "04 00 FA 00 00 00 00 FB 00 00 00 00", true},
      {"two packs", "04 00 FA 00 00 00 00 FA 00 00 00 00 00", true},
      {"one key twice", "04 00 0C 02 00 00 00 02 00 02 00", true},
      {"no key", "04 00 0C 01 00 00 00 00 02", true},
      {"a list as a key", "04 00 0C 01 00 00 00 0B 00 00 00 00 02", true},
      {"a date past all dates", "04 00 09 FF FF FF FF FF FF FF 7F", true},
      {"a compressed message of nothing", "04 00 FE 00 00 00 00 05 00 00 00", true},
      {"a compressed message of 4 GB", "04 00 FE 00 00 00 00 FF FF FF FF", true},
      {"broken cipher blocks", "04 00 FD 01 02 03", true},
  };
  for (auto& damaged : cases) {
    SCOPED_TRACE(damaged.what);
    if (damaged.fails)
      EXPECT_THROW(Decode(damaged.bytes), std::exception);
    else
      EXPECT_TRUE(Decode(damaged.bytes).IsNone());
  }
  // A byte that is not valid UTF-8 does not fail the message; it is replaced by U+FFFD.
  EXPECT_EQ(Decode("04 00 05 03 00 00 00 61 FF 62"), Value("a\uFFFDb"));
}

TEST(Serializer, EveryCutOfAMessageEnds) {
  Value value = Value::Table({{"list", Value::List({1, 2.5f, "three", Box(engine::Vector3{1, 2, 3})})},
                              {"array", Make<TypedArray>("text", engine::ValueList{"x"})}});
  std::string message = Serializer().Encode(value);
  // Runs over each proper beginning of the message, from no bytes to all but the last one, and
  // prints the length at which an exception was missing.
  for (size_t length = 0; length < message.size(); ++length)
    EXPECT_THROW(Serializer().Decode(message.substr(0, length)), std::exception) << length;
}

// The second one is flat to read, since every list is known when the next one refers to it.
TEST(Serializer, DeepMessagesAreRefused) {
  // Braces make a string of these byte values, zeros included. Each round opens a list with one
  // element, and the last zero byte is the null inside the innermost list.
  std::string nested{4, 0};
  for (int i = 0; i < 100'000; ++i) nested += {11, 1, 0, 0, 0};
  EXPECT_THROW(Serializer().Decode(nested + std::string(1, 0)), std::runtime_error);

  constexpr int kLists = 100'000;
  std::string chain{4, 0, char(250)}, root{11};
  Append(chain, int32_t(kLists));
  Append(root, int32_t(kLists));
  for (int32_t i = 0; i < kLists; ++i) {
    // Entry 0 is an empty list, and each later one holds a reference to the entry before it. The
    // root refers to all of them.
    std::string entry{11, char(i > 0), 0, 0, 0};
    if (i > 0) Append(entry += char(251), i - 1);
    // An entry has the same shape as a text, a 4-byte length and then bytes, so AppendText can
    // write it.
    AppendText(chain, entry);
    Append(root += char(251), i);
  }
  EXPECT_THROW(Serializer().Decode(chain + root), std::runtime_error);
}

TEST(Serializer, SmallMessagesCannotFillTheMemory) {
  // A null takes one byte in the message but more as a Value in memory, so 5 million of them grow
  // when read. The message itself is well formed.
  std::string nothings{4, 0, 11};
  Append(nothings, int32_t(5'000'000));
  nothings.append(5'000'000, 0);
  EXPECT_THROW(Serializer().Decode(nothings), std::runtime_error);

  // A single text of 100,000 letters is referred to 2000 times at 5 bytes each: about 110 KB of
  // message would stand for 200 MB if each reference made a copy.
  std::string text{5}, copies{4, 0, char(250), 1, 0, 0, 0};
  AppendText(text, std::string(100'000, 'x'));
  AppendText(copies, text);
  Append(copies += char(11), int32_t(2000));
  for (int i = 0; i < 2000; ++i) Append(copies += char(251), int32_t(0));
  EXPECT_THROW(Serializer().Decode(copies), std::runtime_error);
}

TEST(Serializer, WhatHasNoFormIsNotWritten) {
  Value endless = Value::List();
  endless.AsList().push_back(endless);
  EXPECT_THROW(Encode(endless), std::runtime_error);
  // Breaks the circle, since a list that holds itself would never be released.
  endless.AsList().clear();
  // Only int and float have a form here, so a double and a 64-bit integer are refused, as is a
  // list used as a key.
  for (const Value& value : {Value(5.0), Value(int64_t(5)), Value::Table({{Value::List(), 1}})})
    EXPECT_THROW(Encode(value), std::runtime_error);
}

// The returned function hands its result back as an untyped pointer that must be cast to Value. It
// takes tables, lists and simple values, but throws on objects and on input without the header.
TEST(Serializer, AWorkerReadsPlainMessagesOnly) {
  auto read = Serializer::PlainReader();
  Value value = Value::Table({{"a", Value::List({1, "b"})}});
  EXPECT_EQ(*std::static_pointer_cast<Value>(read(Serializer().Encode(value))), value);
  EXPECT_THROW(read(Serializer().Encode(Make<UError>())), std::runtime_error);
  EXPECT_THROW(read("<html>"), std::runtime_error);
}

}  // namespace
