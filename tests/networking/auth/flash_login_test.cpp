#include "networking/auth/flash_login.hpp"

#include <gtest/gtest.h>

#include "engine/storage/files.hpp"
#include "networking/auth/shared_object.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"
#include "support/peers/older_login.hpp"

using namespace AshvarKradel::Networking::Authentication;
using namespace older_login;

namespace {

TEST(SharedObject, ReadsEveryKindOfValue) {
  LogRecorder log;
  using namespace std::string_literals;
  std::string entries = Inline("no") + "\x02\0"s + Inline("yes") + "\x03\0"s +       // strings 0 and 1
                        Inline("128") + "\x04\x81\x00\0"s +                          // 2
                        Inline("minus") + "\x04\xff\xff\xff\xff\0"s +                // 3
                        Inline("half") + "\x05\x3f\xe0\0\0\0\0\0\0\0"s +             // 4
                        Inline("text") + "\x06"s + Inline("words") + "\0"s +         // 5 and 6
                        Inline("again") + "\x06\x0c\0"s +                            // 7: string 6
                        Inline("far") + "\x06\x7e\0"s +                              // 8: no such string
                        Inline("null") + "\x01\0"s + Inline("date") + "\x08zz\0"s +  // 9 and 10
                        "\x00\x03"s;  // string 0, without an end
  SharedObject so = SharedObjectParser::Parse(File(entries));
  EXPECT_TRUE(so.Get("yes").bool_val);
  EXPECT_EQ(so.Get("128").int_val, 128);
  EXPECT_EQ(so.Get("minus").int_val, -1);
  EXPECT_EQ(so.Get("half").double_val, 0.5);
  EXPECT_EQ(so.Get("text").string_val, "words");
  EXPECT_EQ(so.Get("again").string_val, "words");
  EXPECT_EQ(so.Get("far").string_val, std::nullopt);
  EXPECT_EQ(so.Get("null").type, SOTypes::TYPE_NULL);
  EXPECT_EQ(so.Get("nobody").key, "");
  EXPECT_FALSE(so.Get("no").bool_val) << "the first one of its key";
  EXPECT_TRUE(so.values.back().key == "no" && so.values.back().bool_val);
  EXPECT_TRUE(log.Has("Type not implemented yet: 8"));
}

TEST(SharedObject, ADamagedFileGivesNothing) {
  LogRecorder log;
  std::string whole = File(Entry("uuid2", "guest") + Entry("autoLog", "mobile"));
  for (size_t size = 0; size < whole.size(); ++size)
    EXPECT_TRUE(SharedObjectParser::Parse(whole.substr(0, size)).values.empty()) << size;
}

TEST(FlashLogin, TheOlderClientsLogInIsTakenOver) {
  struct Case {
    const char* what;
    std::string entries;
    std::string method, guest, password;
  } cases[] = {
      {"a guest", Entry("uuid2", "old-guest") + Entry("autoLog", "mobile"), "token", "old-guest", ""},
      {"a key that comes twice", Entry("uuid2", "older") + Entry("uuid2", "old") + Entry("autoLog", "mobile"),
       "token", "old", ""},
      {"a guest without a token", Entry("autoLog", "mobile"), "", "", ""},
      {"a nickname", Entry("login_pass", "pass") + Entry("iv", "iv-1") + Entry("autoLog", "zolvek"),
       "nickname_pass", "", "pass"},
      {"a nickname without iv", Entry("login_pass", "pass") + Entry("autoLog", "zolvek"), "", "", "pass"},
      {"an outside account", Entry("autoLog", "playcenter"), "googleplay", "", ""},
      {"no such method", Entry("uuid2", "old-guest") + Entry("autoLog", "post"), "", "old-guest", ""},
  };
  LogRecorder log;
  for (const Case& c : cases) {
    std::string root = engine::files::PersistentFolder() + "/phone/";
    Leave(root, c.entries);
    Online client;
    client.login->_flashLogin = {{"/nowhere/", root}, "old.id", "old.name"};
    client.login->prefPrefix = c.what;
    client.Start();
    EXPECT_EQ(client.login->TryLoadFlashVersionLogin(), !c.method.empty()) << c.what;
    EXPECT_EQ(client.login->AutoAuthenticationMethod(), c.method) << c.what;
    EXPECT_EQ(client.login->AuthenticationToken(), c.guest) << c.what;
    EXPECT_EQ(client.login->AuthenticationNicknamePasswordToken(), c.password) << c.what;

    client.login->SetAuthenticationToken("this guest");
    client.login->TryLoadFlashVersionLogin();
    EXPECT_EQ(client.login->AuthenticationToken(), "this guest") << c.what;
  }
}

}  // namespace
