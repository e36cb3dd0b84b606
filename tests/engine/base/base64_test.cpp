/*
 * Turns bytes into Base64 and back, with each length of padding, and refuses broken text.
 */
#include "engine/format/base64.hpp"

#include <gtest/gtest.h>

namespace {

TEST(Base64, WritesAndReadsBytes) {
  // The length 4 is needed, as the bytes begin with a zero.
  struct Case {
    std::string bytes, text;
  } cases[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {{"\x00\xff\xfe?", 4}, "AP/+Pw=="}};
  for (const Case& c : cases) {
    EXPECT_EQ(engine::ToBase64(c.bytes), c.text);
    EXPECT_EQ(engine::FromBase64(c.text), c.bytes);
  }
  // Line breaks within the text are skipped.
  EXPECT_EQ(engine::FromBase64("Zm\r\n9v\n"), "foo");
  for (const char* broken : {"Zg", "Zg=", "Z===", "====", "Zm9v*m9v", "Zg==Zg==", "é"})
    EXPECT_EQ(engine::FromBase64(broken), std::nullopt) << broken;
}

}  // namespace
