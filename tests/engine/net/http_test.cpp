/*
 * Sends real requests to small servers on this machine and checks how each transfer ends: with a
 * reply, a network error, a timeout, a cancel or the end of the engine. The fixture's server picks
 * its answer by path, and Finish steps the engine until the transfer is done. Further tests cover
 * cookies, forms, repeated sending, proxies and the reading of replies off the main thread. Where
 * timeouts matter, the engine's clock is stepped by hand, so the tests needn't wait for them.
 */
#include "engine/net/http.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"
#include "support/peers/bad_network.hpp"
#include "support/peers/raw_server.hpp"
#include "support/step_until.hpp"

using namespace engine;

namespace {

struct Http : testing::Test {
  // The path is what stands between the first two spaces of the request line. The odd paths give a
  // reply that isn't HTTP, none at all, one shorter than it promises, or a redirect to a local
  // file.
  static std::string Answer(const std::string& request) {
    std::string path = request.substr(request.find(' ') + 1);
    path = path.substr(0, path.find(' '));
    if (path == "/missing") return RawServer::Reply(404, "not here");
    if (path == "/garbage") return "\x01\x02 what is this\r\n\r\n";
    if (path == "/silent") return "";
    if (path == "/cut") return "HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nhalf";
    if (path == "/file") return RawServer::Reply(302, "", "Location: file:///etc/hostname\r\n");
    if (path == "/moved") return RawServer::Reply(302, "old", "Location: /new\r\nX-Old: 1\r\n");
    if (path == "/log-in")
      return RawServer::Reply(200, "welcome", "Set-Cookie: session=s3cret; Path=/\r\nset-cookie: a=b\r\n");
    return RawServer::Reply(200, "body of " + path, "X-Kind: Page \r\n");
  }

  std::shared_ptr<HttpTransfer> Get(const std::string& path) {
    HttpRequest request;
    request.url = server.Url(path);
    return http::Send(std::move(request));
  }
  // Hands the transfer back, so that a test can send, wait and look in one expression.
  std::shared_ptr<HttpTransfer> Finish(std::shared_ptr<HttpTransfer> transfer) {
    EXPECT_TRUE(StepUntil([&] { return transfer->IsDone(); }));
    return transfer;
  }

  // Declared before the engine, so the engine and its transfers end first, while the server still
  // stands. The engine is held by a pointer because some tests end it early or start another.
  RawServer server{Answer};
  std::unique_ptr<Engine> engine = std::make_unique<Engine>();
};

struct Listener : Component {
  int calls = 0;
  void Hear(HttpTransfer&) { ++calls; }
};

TEST_F(Http, EveryKindOfAnswerEndsTheTransfer) {
  struct Case {
    const char* path;
    int status;
    bool networkError;
    // A reply cut short leaves no body, while a 404 keeps its own and is no network error.
    const char* body;
  } cases[] = {
      {"/page", 200, false, "body of /page"},
      {"/moved", 200, false, "body of /new"},
      {"/missing", 404, false, "not here"},
      {"/garbage", 0, true, ""},
      {"/silent", 0, true, ""},
      {"/cut", 0, true, ""},
      {"/file", 0, true, ""},
  };
  for (auto& expected : cases) {
    SCOPED_TRACE(expected.path);
    auto transfer = Finish(Get(expected.path));
    EXPECT_EQ(transfer->Status(), expected.status);
    EXPECT_EQ(transfer->IsNetworkError(), expected.networkError) << transfer->Error();
    EXPECT_EQ(transfer->IsHttpError(), expected.status == 404);
    EXPECT_EQ(transfer->Succeeded(), expected.status == 200);
    EXPECT_EQ(transfer->Body(), expected.body);
  }
  auto moved = Finish(Get("/moved"));
  // Header names are matched without regard to case, and the blank after the value is gone.
  EXPECT_EQ(*moved->Header("x-kind"), "Page");
  EXPECT_EQ(moved->Header("X-Old"), nullptr) << "only the last reply counts";
  HttpRequest local;
  local.url = "file:///etc/hostname";
  // Local files are refused when asked for directly, just as they are behind the redirect of
  // /file.
  EXPECT_TRUE(Finish(http::Send(local))->IsNetworkError());
}

TEST_F(Http, AnAnswerThatNeverComesEndsOnTheEnginesClock) {
  server.Hold();
  auto* listener = NewSceneObject("listener")->Add<Listener>();
  auto transfer = Get("/page");
  transfer->_completed.Add(listener, &Listener::Hear);
  // The request must be out before the clock is moved, or the server would never have had it.
  ASSERT_TRUE(StepUntil([&] { return server.Requests().size() == 1; }));
  // Without a timeout of its own the request still waits after 29 seconds and has failed after 31.
  engine->Step(29);
  EXPECT_FALSE(transfer->IsDone());
  engine->Step(2);
  EXPECT_TRUE(transfer->IsNetworkError());
  EXPECT_EQ(listener->calls, 1);
  server.Release();
  // By the time this second transfer is done, the held answer has had its chance to arrive.
  EXPECT_EQ(Finish(Get("/next"))->Body(), "body of /next");
  EXPECT_EQ(listener->calls, 1) << "the late answer is nobody's";
}

TEST_F(Http, AReplyIsWaitedForAsLongAsItComesButNotForEver) {
  const std::string body = "body of /page";
  struct Case {
    double secondsForEachByte;
    bool succeeds;
  };
  // The 13 bytes at 9 seconds each take 117 seconds, far beyond the timeout of 20, and succeed
  // because something keeps coming. At 11 seconds no single pause reaches 20 either, but the whole
  // takes too long. At 30 a pause alone is enough to fail.
  for (auto [seconds, succeeds] : {Case{9, true}, Case{11, false}, Case{30, false}}) {
    SCOPED_TRACE(seconds);
    BadNetwork network(server.Port());
    network.SlowDown();
    auto transfer = http::Send({.url = network.Url("/page"), .timeout = 20});
    // Lets the head of the reply through, and none of its body.
    network.LetThrough(int64_t(Answer("GET /page ").size() - body.size()));
    for (size_t byte = 1; byte <= body.size() && !transfer->IsDone(); ++byte) {
      network.LetThrough(1);
      // The byte must have been counted before the clock moves, or the step would fall into the
      // wrong pause. Half a byte of slack covers the rounding of the float.
      ASSERT_TRUE(StepUntil([&] { return transfer->Progress() * float(body.size()) > float(byte) - 0.5f; }));
      engine->Step(float(seconds));
    }
    EXPECT_EQ(Finish(transfer)->Succeeded(), succeeds) << transfer->Error();
  }
}

TEST_F(Http, AfterAChangeOfNetworkAPostIsAnsweredAtOnce) {
  RawServer keeping([](const std::string&) {
    return "HTTP/1.1 200 -\r\nConnection: keep-alive\r\nContent-Length: 0\r\n\r\n";
  });
  BadNetwork network(keeping.Port());
  ASSERT_TRUE(Finish(http::Send({.url = network.Url()}))->Succeeded());
  // The first transfer left a connection that was to be kept. The post must succeed all the same,
  // without being marked as one that may arrive twice.
  network.Change();
  HttpRequest purchase{.method = HttpRequest::Method::Post, .url = network.Url()};
  EXPECT_TRUE(Finish(http::Send(purchase))->Succeeded());
}

// Companies and hotels have one, and it doesn't know the local server.
TEST_F(Http, NoProxyIsAskedForThisMachine) {
  // The old engine ends before the environment changes and a new one starts afterwards, so that
  // the new one meets the changed variables.
  engine.reset();
  // Copied into a string, as the pointer from getenv need not outlive unsetenv.
  std::string unasked = getenv("no_proxy");
  unsetenv("no_proxy");
  // A proxy where nobody answers: the transfer can succeed only by going round it.
  setenv("http_proxy", "http://127.0.0.1:1", 1);
  engine = std::make_unique<Engine>();
  EXPECT_TRUE(Finish(Get("/page"))->Succeeded());
  engine.reset();
  unsetenv("http_proxy");
  setenv("no_proxy", unasked.c_str(), 1);
}

TEST_F(Http, ACancelledTransferIsDoneAndCallsNobody) {
  server.Hold();
  auto* listener = NewSceneObject("listener")->Add<Listener>();
  auto transfer = Get("/page");
  transfer->_completed.Add(listener, &Listener::Hear);
  transfer->Cancel();
  EXPECT_TRUE(transfer->IsDone() && transfer->IsNetworkError());
  EXPECT_FALSE(engine->WaitsForOutside());
  server.Release();
  // Gives the cancelled transfer's answer time to come and be ignored.
  Finish(Get("/next"));
  EXPECT_EQ(listener->calls, 0);
}

TEST_F(Http, TheEngineMayEndWhileTransfersRun) {
  server.Hold();
  auto transfer = Get("/page");
  ASSERT_TRUE(StepUntil([&] { return server.Requests().size() == 1; }));
  // Ending the engine ends its transfers as network errors; a transfer still held may be asked,
  // and cancelled, after that.
  engine = nullptr;
  EXPECT_TRUE(transfer->IsDone() && transfer->IsNetworkError());
  transfer->Cancel();
}

TEST_F(Http, CookiesGoBackToTheirHostOnly) {
  auto requestAfter = [&](const std::string& url) {
    HttpRequest request;
    request.url = url;
    Finish(http::Send(request));
    return server.Requests().back();
  };
  // Of two headers with the same name the first is given.
  EXPECT_EQ(*Finish(Get("/log-in"))->Header("Set-Cookie"), "session=s3cret; Path=/");
  std::string elsewhere = server.Url("/page").replace(7, 9, "localhost");
  EXPECT_NE(requestAfter(server.Url("/page")).find("session=s3cret"), std::string::npos);
  EXPECT_EQ(requestAfter(elsewhere).find("Cookie:"), std::string::npos);

  std::string jar = http::Cookies();
  http::ClearCookies();
  EXPECT_EQ(requestAfter(server.Url("/page")).find("Cookie:"), std::string::npos);
  // A jar taken out as text brings the session back after clearing.
  http::SetCookies(jar);
  EXPECT_NE(requestAfter(server.Url("/page")).find("session=s3cret"), std::string::npos);
}

TEST_F(Http, FormsKeepTheOrderOfTheirFields) {
  HttpRequest post;
  post.method = HttpRequest::Method::Post;
  post.url = server.Url("/gateway");
  Finish(http::Send(post));
  // A post without fields must still state its length.
  EXPECT_NE(server.Requests().back().find("Content-Length: 0\r\n"), std::string::npos);

  post.fields = {{"t", "Player & co"}, {"m", "é"}, {"a", ""}};
  Finish(http::Send(post));
  // Blanks are written as %20, not as a plus, and an empty field stays in the form.
  EXPECT_TRUE(server.Requests().back().ends_with("\r\n\r\nt=Player%20%26%20co&m=%C3%A9&a="));

  std::string bytes("\x00\x01\r\n\xff", 5);
  // With a file the same fields go out as multipart, unescaped and ahead of the file.
  post.files = {{"file", "data.bin", "application/octet-stream", bytes}};
  Finish(http::Send(post));
  std::string sent = server.Requests().back();
  size_t last = 0;
  for (const std::string& part :
       {std::string("multipart/form-data"), std::string("name=\"t\"\r\n\r\nPlayer & co\r\n"),
        std::string("name=\"m\"\r\n\r\né\r\n"), std::string("name=\"a\"\r\n\r\n\r\n"),
        "name=\"file\"; filename=\"data.bin\"\r\nContent-Type: application/octet-stream\r\n\r\n" + bytes}) {
    // Searching on from the last find checks the order as well as the presence.
    size_t found = sent.find(part, last);
    ASSERT_NE(found, std::string::npos) << part << "\nin\n" << sent;
    last = found;
  }
}

// The server has done what it was told, and closes before it says so.
TEST_F(Http, OnlyWhatMayArriveTwiceIsSentAgainWhenAKeptConnectionCloses) {
  RawServer closing([](const std::string& request) -> std::string {
    const std::string kept = "Connection: keep-alive\r\nContent-Length: 0\r\n\r\n";
    if (request.starts_with("GET")) return "HTTP/1.1 200 -\r\n" + kept;
    // A 307 makes the client repeat the post at the new place, so /moved ends as a deed too.
    if (request.starts_with("POST /moved")) return "HTTP/1.1 307 -\r\nLocation: /deed\r\n" + kept;
    return "";
  });
  for (const char* path : {"/deed", "/moved"})
    for (bool mayArriveTwice : {false, true}) {
      // Leaves a kept connection for the post to use; on a fresh one the close would not be this
      // case.
      ASSERT_TRUE(Finish(http::Send({.url = closing.Url()}))->Succeeded());
      HttpRequest post{.method = HttpRequest::Method::Post,
                       .url = closing.Url(path),
                       .fields = {{"action", "buy"}},  // an empty form may cost the kept connection
                       .mayArriveTwice = mayArriveTwice};
      auto before = closing.Requests();
      EXPECT_TRUE(Finish(http::Send(post))->IsNetworkError());
      auto isDeed = [](const std::string& request) { return request.starts_with("POST /deed"); };
      // The server notes a deed each time it arrives: twice if that was allowed, else once, even
      // behind a redirect. The transfer fails either way, since no deed is answered.
      EXPECT_EQ(std::ranges::count_if(closing.Requests(), isDeed) - std::ranges::count_if(before, isDeed),
                mayArriveTwice ? 2 : 1)
          << path;
    }
}

TEST_F(Http, RepliesAreReadAwayFromTheMainThreadAndMayBeTooLongOrBroken) {
  LogRecorder log;
  HttpRequest request;
  request.url = server.Url("/page");
  auto main = std::this_thread::get_id();
  request.read = [main](const std::string& body) -> std::shared_ptr<void> {
    // A throw here would leave Read() empty, so the size of 13 proves that another thread did the
    // reading.
    if (std::this_thread::get_id() == main) throw std::logic_error("on the main thread");
    return std::make_shared<size_t>(body.size());
  };
  EXPECT_EQ(*std::static_pointer_cast<size_t>(Finish(http::Send(request))->Read()), 13u);

  request.read = [](const std::string&) -> std::shared_ptr<void> { throw std::runtime_error("no JSON"); };
  auto broken = Finish(http::Send(request));
  // The reader's exception is logged and costs the result of Read(), not the transfer, since the
  // reply itself did arrive.
  EXPECT_TRUE(broken->Succeeded());
  EXPECT_EQ(broken->Read(), nullptr);
  EXPECT_TRUE(log.Has("no JSON"));

  // One byte less than the 13 of the body.
  request.largestReply = 12;
  EXPECT_EQ(Finish(http::Send(request))->Error(), "the reply is too long");
}

}  // namespace
