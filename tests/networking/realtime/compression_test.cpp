#include "networking/realtime/compression.hpp"

#include <gtest/gtest.h>

#include "engine/format/json.hpp"

using engine::Value;

namespace {

TEST(Compression, ReadsWhatItWrites) {
  Value reply = Value::Table({{"_cmd", "leave"}, {"nom", "Zoé 龍"}, {"cards", Value::List({1, 2})}});
  auto bytes = Compression::ZipJSON(reply);
  ASSERT_TRUE(bytes && bytes->starts_with("\x1f\x8b"));
  EXPECT_EQ(Compression::UnZip(*bytes), engine::WriteJson(reply));
}

TEST(Compression, DamagedBytesGiveNothing) {
  std::string bytes = *Compression::ZipJSON(Value::List({std::string(5000, 'x')}));
  std::string changed = bytes;
  changed[bytes.size() - 6] ^= 1;  // its checksum
  for (const std::string& damaged : {std::string(), std::string("no gzip"), bytes.substr(0, 30), changed})
    EXPECT_EQ(Compression::UnZip(damaged), std::nullopt);
  std::string bomb = *Compression::ZipJSON(std::string(9u << 20, ' '));
  EXPECT_EQ(Compression::UnZip(bomb), std::nullopt) << "larger than any honest reply";
}

}  // namespace
