/*
 * Saves messages of several levels and reads them back as page text, as mail parameters and as an
 * attached file, then floods the log to see that it stays within its size. The clock is held still
 * while messages are saved, so that their stamps can be compared.
 */
#include "data/player/error_log.hpp"

#include <gtest/gtest.h>

#include "engine/base/date.hpp"
#include "engine/platform/platform.hpp"
#include "engine/storage/files.hpp"
#include "support/log_recorder.hpp"

using namespace AshvarKradel;
using engine::LogLevel;

namespace {

struct Phone : engine::Platform {
  std::string opened;
  Phone() { Use(this); }
  bool Open(const std::string& address) override {
    opened = address;
    return true;
  }
};

TEST(ErrorLog, HoldsTheErrorsForTheSupport) {
  LogRecorder log;
  Phone phone;
  engine::DateTime::SetUtcNow(engine::DateTime::FromCalendar({2024, 5, 6, 9, 5, 7}));
  Player::ErrorLog errors;
  errors.SaveErrorLogs("fine", "", LogLevel::Info);
  errors.SaveErrorLogs("hm", "", LogLevel::Warning);
  errors.SaveErrorLogs("boom", "a\nb\n", LogLevel::Error);
  // The stamp is taken on saving, so it still reads 9:5:7 under the device's clock.
  engine::DateTime::UseDeviceClock();
  EXPECT_EQ(errors.Text(), "[Error][9:5:7]boom<br/>a<br/>b<br/>");
  // In the error text a quote becomes a space, while the name keeps its own.
  EXPECT_EQ(Data::LogErrorMailerRequest("Zo\"e", "\"<br/>").OnParameters(),
            (engine::ValueList{"Zo\"e", " <br/>"}));

  errors.SendAsFile("help@host", "Zoé");
  std::string path = engine::files::PersistentFolder() + "/text_file.txt";
  // The file has line feeds where Text() has <br/>, and one more at the end.
  EXPECT_EQ(engine::files::Read(path), "[Error][9:5:7]boom\na\nb\n\n");
  EXPECT_EQ(phone.opened,
            "mailto:help@host?subject=Logs%20for%20Zo%C3%A9&body=Find%20In%20Attachment%20the%20Logs"
            "&Attachment=" +
                path);
  errors.Clear();
  EXPECT_EQ(errors.Text(), "");
}

TEST(ErrorLog, KeepsTheLatestOfErrorsThatNeverEnd) {
  Player::ErrorLog errors;
  for (int i = 1; i <= 3000; ++i)
    errors.SaveErrorLogs(std::string(1000, 'x') + std::to_string(i), "", LogLevel::Error);
  EXPECT_LE(errors.Text().size(), Player::ErrorLog::kMostBytes);
  // What is dropped goes by whole entries: the text still begins with a stamp.
  EXPECT_TRUE(errors.Text().starts_with("[Error]["));
  EXPECT_TRUE(errors.Text().ends_with("x3000<br/>"));
}

}  // namespace
