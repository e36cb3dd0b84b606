#include <gtest/gtest.h>

#include "engine/storage/files.hpp"
#include "engine/storage/preferences.hpp"
#include "networking/http/cookie_manager.hpp"
#include "networking/http/http_request.hpp"
#include "networking/http/http_response_data.hpp"
#include "support/log_recorder.hpp"
#include "support/peers/raw_server.hpp"
#include "support/step_until.hpp"

#include "engine/object/engine.hpp"

using namespace AshvarKradel::Networking::Http;
using engine::Value;

namespace {

using Read = HttpResponseDataBase;

TEST(ReplyReaders, TakeWhatServersWrite) {
  struct Case {
    Value value;
    const char* text;
    int number;
    bool flag;
  } cases[] = {{{}, "", -1, false},    {"12", "12", 12, true},
               {12.9, "12", 12, true}, {-0.5, "0", 0, false},
               {0.4, "0", 0, true},    {1e300, "2147483647", 2147483647, true},
               {7, "7", 7, true},      {int64_t(1) << 32, "0", 0, false},
               {true, "", -1, true},   {Value::Table(), "", -1, false}};
  for (const Case& c : cases) {
    std::string what = std::string(Value::KindName(c.value.GetKind())) + " " + c.text;
    EXPECT_EQ(Read::ReadString(c.value), c.text) << what;
    EXPECT_EQ(Read::ReadInt(c.value), c.number) << what;
    EXPECT_EQ(Read::ReadBool(c.value), c.flag) << what;
  }
  EXPECT_EQ(Read::ReadLong("8589934592"), int64_t(1) << 33);
  EXPECT_THROW(Read::ReadInt("many"), std::runtime_error);
  for (auto [text, flag] :
       {std::pair{"1", true}, {"0", false}, {"2.5", true}, {"yes", false}, {"True", true}})
    EXPECT_EQ(Read::ReadBool(text), flag) << text;
  EXPECT_EQ(Read::ReadIntArray(Value::List({1.0, "2", {}})), (std::vector<int32_t>{1, 2, -1}));
  EXPECT_EQ(Read::ReadIntArray("1"), std::vector<int32_t>());
}

struct Place {
  explicit Place(const engine::ValueTable& page) : Name(page["place"].AsText()) {}
  explicit Place(const engine::XmlElement& page) : Name(page.Find("place")->Attribute("name") + page.text) {}
  std::string Name;
};

struct Pages : testing::Test {
  template <class Request>
  std::string Fetch(int status, const std::string& body) {
    answer = RawServer::Reply(status, body, "Set-Cookie: session=s3cret-id=x; Path=/; HttpOnly\r\n");
    Request request;
    request.Process(server.Url("/page"), "1", "phone", &cookies);
    EXPECT_TRUE(StepUntil([&] { return !request.KeepWaiting(); }));
    auto& response = request.Response();
    return std::string(response.Success ? "answered: " : "failed: ") +
           (response.Data ? response.Data->Name : "nothing");
  }
  std::string answer;
  RawServer server{[this](const std::string&) { return answer; }};
  engine::Engine engine;
  CookieManager cookies;
};

TEST_F(Pages, MayBeginWithAByteOrderMark) {
  using Xml = HttpRequest<Place, HttpXmlResponseHandler>;
  EXPECT_EQ(Fetch<Xml>(200, "\xEF\xBB\xBF<a><place name=\"Vorn\"/></a>"), "answered: Vorn");
}

TEST_F(Pages, AreReadAsJsonOrXml) {
  using Json = HttpRequest<Place>;
  using Xml = HttpRequest<Place, HttpXmlResponseHandler>;
  EXPECT_EQ(Fetch<Json>(200, R"({"place": "home"})"), "answered: home");
  EXPECT_EQ(Fetch<Json>(200, "[]"), "answered: nothing");
  EXPECT_EQ(Fetch<Json>(200, "<a/>"), "answered: nothing");
  EXPECT_EQ(Fetch<Json>(500, R"({"place": "home"})"), "failed: nothing");
  EXPECT_EQ(Fetch<Xml>(200, "<?xml version=\"1.0\"?><a><b><place name='inn'/>&amp; <i>bar</i></b></a>"),
            "answered: inn& bar");
  EXPECT_EQ(Fetch<Xml>(200, "<a><b></a>"), "answered: nothing");
  EXPECT_EQ(Fetch<Xml>(200, "{}"), "answered: nothing");
  EXPECT_EQ(
      Fetch<Xml>(200, "<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/hostname'>]><a><place name='x'/>&e;</a>"),
      "answered: x&e;");
}

TEST_F(Pages, AnUnwritableParameterEndsTheRequestUnsent) {
  struct Dated : HttpRequest<Place> {
    engine::ValueList OnParameters() const override { return {engine::DateTime::UtcNow()}; }
  };
  LogRecorder log;
  EXPECT_EQ(Fetch<Dated>(200, R"({"place": "home"})"), "failed: nothing");
  EXPECT_TRUE(server.Requests().empty());
}

TEST_F(Pages, TheirCookiesAreKeptAcrossRuns) {
  Fetch<HttpRequest<Place>>(404, "");
  Fetch<HttpRequest<Place>>(200, "");
  EXPECT_EQ(cookies.GetCookies(), " HttpOnly=true; Path=/;session=s3cret-id");
  LogRecorder log;
  engine::LogInfo("true: " + cookies.GetCookies());
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"true:  HttpOnly=true; Path=/;session=***"});
  CookieManager next;
  next.LoadCookiesFromStorage();
  EXPECT_EQ(next.GetCookies(), cookies.GetCookies());
  next.DeleteCookiesInStorage();
  EXPECT_EQ(next.GetCookies(), "");
  EXPECT_FALSE(engine::preferences::Has("HTTP_COOKIES"));
}

TEST_F(Pages, TheirCookiesDoNotWaitForTheDisk) {
  answer = RawServer::Reply(200, "", "Set-Cookie: session=s3cret-id\r\n");
  auto page = engine::http::Send({.url = server.Url()});
  ASSERT_TRUE(StepUntil([&] { return page->IsDone(); }));
  std::string file = engine::files::PersistentFolder() + "/preferences.json";
  cookies.SaveNewCookies(*page);
  EXPECT_TRUE(engine::files::IsMissing(file));
  EXPECT_TRUE(StepUntil([&] { return !engine::files::IsMissing(file); }));
}

}  // namespace
