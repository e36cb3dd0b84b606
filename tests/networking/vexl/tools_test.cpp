#include <gtest/gtest.h>

#include "networking/vexl/format/uobject_pack.hpp"
#include "networking/vexl/ulog.hpp"
#include "networking/vexl/utools.hpp"
#include "support/log_recorder.hpp"

using namespace VEXL;

namespace {

TEST(UTools, TimesHaveTwoDigits) {
  EXPECT_EQ(UTools::SecoundToHour(3599), "00");
  EXPECT_EQ(UTools::SecoundToHour(3600), "01");
  EXPECT_EQ(UTools::SecoundToHour(360000), "100");
  EXPECT_EQ(UTools::SecoundToMinute(125), "02");
  EXPECT_EQ(UTools::SecoundToSecound(125), "05");
  EXPECT_EQ(UTools::SecoundToSecound(64.5), "04");
  EXPECT_EQ(UTools::SecoundToSecound(65.5), "06");
  EXPECT_EQ(UTools::SecoundToSecound(-65), "-05");
  EXPECT_EQ(UTools::SecoundToSecoundMs(65.125), "05.12");
}

TEST(UTools, DigestsAreLowerCaseHexadecimal) {
  EXPECT_EQ(UTools::GetMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(UTools::GetSHA1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
}

TEST(UObjectPack, FindsTheVerySameObject) {
  UObjectPack pack;
  engine::Value list = engine::Value::List({1});
  EXPECT_EQ(pack.Add(engine::Value::List({1})), 0);
  EXPECT_EQ(pack.Add(list), 1);
  EXPECT_EQ(pack.Add(list), 2);
  EXPECT_EQ(pack.IndexOf(list), 1);
  EXPECT_FALSE(pack.Contains(engine::Value::List({1})));
  EXPECT_THROW(pack.Get(3), std::out_of_range);
}

TEST(ULog, IsSilentUntilSwitchedOn) {
  LogRecorder log;
  ULog::Log("one", ULogType::Error);
  ULog::UseDebug = true;
  ULog::Log("two", ULogType::Error);
  ULog::UseDebug = false;
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"two"});
}

}  // namespace
