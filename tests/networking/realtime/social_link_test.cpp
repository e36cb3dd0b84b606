#include <gtest/gtest.h>

#include "engine/format/json.hpp"
#include "networking/realtime/i_social_listener.hpp"
#include "networking/realtime/i_team_message_reader.hpp"
#include "networking/realtime/sfs2x_service.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"
#include "support/peers/link_peer.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel::Networking::sfs2x;
using AshvarKradel::messaging::MessageProxy;
using AshvarKradel::messaging::MessageTeamRequestProxy;
using engine::Value;
using Lines = std::vector<std::string>;

namespace {

// Writes down what it is told.
struct Member : engine::Component, ISocialListener {
  Lines lines;
  void Tell(const std::string& line) { lines.push_back(line); }
  Lines Take() { return std::exchange(lines, {}); }

  void OnConnectionLost(const Value& notice) override { Tell(notice.IsNone() ? "lost" : "lost: a notice"); }
  void OnLoginSuccess(const std::string& zone, const Value&) override { Tell("in " + zone); }
  void OnLoginFailed(const std::string& zone, const std::string& reason, const Value&) override {
    Tell("not in " + zone + ": " + reason);
  }
  void OnReceiveTeamMessages(const std::vector<std::shared_ptr<MessageProxy>>& messages) override {
    Tell("messages " + std::to_string(messages.size()));
  }
  void OnCreateChallengeSuccess() override { Tell("challenge created"); }
  void OnCreateChallengeFailed() override { Tell("challenge not created"); }
  void OnChallengeAlreadyWaiting() override { Tell("challenge waiting"); }
  void OnPrepareChallenge() override { Tell("prepare"); }
  void OnChallengeReady(int id) override { Tell("ready " + std::to_string(id)); }
  void OnjoinChallengeFailed() override { Tell("not joined"); }
  void OnChallengeRemove(int owner) override { Tell("removed " + std::to_string(owner)); }
  void onCancelChallengeSuccess() override { Tell("cancelled"); }
  void onCancelChallengeFailed() override { Tell("not cancelled"); }
  void OnAcceptTeamRequestSuccess() override { Tell("accepted"); }
  void OnAcceptTeamRequestFailed() override { Tell("not accepted"); }
  void OnRejectTeamRequestSuccess() override { Tell("rejected"); }
  void OnRejectTeamRequestFailed() override { Tell("not rejected"); }
  void OnRemoveTeamRequestMessage(int id) override { Tell("request gone " + std::to_string(id)); }
  void OnUpdateTeamRequestMessage(const std::shared_ptr<MessageTeamRequestProxy>& message) override {
    Tell(message ? "request" : "no request");
  }
};

struct Reader : engine::Component, ITeamMessageReader {
  int readings = 0;
  std::vector<std::shared_ptr<MessageProxy>> ReadMessages(const Value& list) override {
    ++readings;
    return std::vector<std::shared_ptr<MessageProxy>>(list.Size());
  }
  std::shared_ptr<MessageTeamRequestProxy> ReadTeamRequest(const Value&) override { return nullptr; }
};

struct SocialLink : testing::Test {
  LogRecorder log;
  Online client;
  Reader& reader = *client.Add<Reader>();
  Sfs2XService& link = *client.Add<Sfs2XService>();
  Member& member = *client.Add<Member>();
  int entered = 0, left = 0;

  SocialLink() {
    client.Start();
    zolvek::system::Register<ITeamMessageReader>(&reader);
    link.AddListener(&member);
    link.OnUserEnterRoomEvent().Add(&member, [this] { ++entered; });
    link.OnUserExitRoomEvent().Add(&member, [this] { ++left; });
    client.server.Do([](server::World& world) {
      world.players.Add({{"token", "s3cret-ana"}, {"pseudo", "Ana"}, {"team_id", 5}});
      world.players.Add({{"token", "s3cret-bob"}, {"pseudo", "Bob"}, {"team_id", 5}});
      world.players.Add({{"token", "s3cret-cat"}, {"pseudo", "Cat"}});
    });
    client.server.Do([&](server::World& world) { SetUp(link, world.data["defines"], "s3cret-ana"); });
  }
  static void SetUp(Sfs2XService& link, const Value& defines, const std::string& token) {
    link.Host = defines["SMARTFOX_SOCIAL_IP"].AsText();
    link.TCPPort = defines["SMARTFOX_SOCIAL_PORT"].AsInt();
    link.BlueboxPort = defines["SMARTFOX_BLUEBOX_PORT"].AsInt();
    link.WaitNoResponseSeconds = 20;
    link.WaitResponseSeconds = 10;
    link.UserToken = token;
  }
  testing::AssertionResult Hear(const std::string& line) {
    return StepUntil([&] { return !member.lines.empty() && member.lines.back() == line; });
  }
};

TEST_F(SocialLink, MembersOfAClanMeetAndTalk) {
  EXPECT_EQ(link.GetTeamMembersCount(), 0);
  link.ConnectToSmartfox();
  link.ConnectToSmartfox();  // changes nothing
  ASSERT_TRUE(StepUntil([&] { return link.GetTeamMembersCount() == 1; }));
  EXPECT_TRUE(link.IsConnected() && link.IsLogged());
  link.SendMessageToClan("Salut à tous");
  ASSERT_TRUE(Hear("messages 1"));

  auto& other = *client.Add<Sfs2XService>();
  auto& otherMember = *client.Add<Member>();
  other.AddListener(&otherMember);
  SetUp(other,
        Value::Table({{"SMARTFOX_SOCIAL_IP", link.Host},
                      {"SMARTFOX_SOCIAL_PORT", 1},  // over HTTP
                      {"SMARTFOX_BLUEBOX_PORT", link.BlueboxPort}}),
        "s3cret-bob");
  other.ConnectToSmartfox();
  ASSERT_TRUE(StepUntil([&] { return link.GetTeamMembersCount() == 2 && other.GetTeamMembersCount() == 2; }));
  ASSERT_TRUE(StepUntil([&] { return otherMember.lines.size() == 2; }));
  EXPECT_EQ(otherMember.Take(), (Lines{"in AshvarKradel_Social", "messages 1"}))
      << "a newcomer reads what was said before";
  other.SendMessageToClan("Bonjour");
  ASSERT_TRUE(StepUntil([&] { return member.lines.size() == 3 && otherMember.lines.size() == 1; }));
  EXPECT_EQ(entered, 1);

  other.DisconnectSmartfox();
  EXPECT_FALSE(other.IsConnected() || other.IsLogged());
  ASSERT_TRUE(StepUntil([&] { return left == 1; }));
  EXPECT_EQ(link.GetTeamMembersCount(), 1);
  EXPECT_EQ(member.Take(), (Lines{"in AshvarKradel_Social", "messages 1", "messages 1"}));
  EXPECT_FALSE(log.Has("s3cret")) << "tokens stay out of the log";
}

TEST_F(SocialLink, EveryWayInEnds) {
  using server::Fault;
  struct Case {
    Fault fault;
    const char* token;
    int port;
    const char* expected;
  } cases[] = {
      {Fault::None, "stranger", 0, "not in AshvarKradel_Lobby: unknown player"},
      {Fault::Refuse, "s3cret-ana", 0, "not in : not now"},
      {Fault::Cut, "s3cret-ana", 0, "lost: a notice"},
      {Fault::Garbage, "s3cret-ana", 0, "lost: a notice"},  // and no answer
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.expected);
    link.UserToken = c.token;
    if (c.fault != Fault::None) client.server.faults.Next(c.fault, "social/login");
    link.ConnectToSmartfox();
    ASSERT_TRUE(Hear(c.expected));
    EXPECT_FALSE(link.IsConnected() || link.IsLogged());
    EXPECT_EQ(member.Take().size(), 1u);
  }
  link.UserToken = "s3cret-cat";  // in no clan: the link closes without a word
  link.ConnectToSmartfox();
  ASSERT_TRUE(Hear("in AshvarKradel_Social"));
  ASSERT_TRUE(StepUntil([&] { return !link.IsConnected(); }));
  EXPECT_EQ(member.Take().size(), 1u);

  link.TCPPort = link.BlueboxPort = 1;
  for (const char* host : {"127.0.0.1", ""}) {
    link.Host = host;
    link.ConnectToSmartfox();
    ASSERT_TRUE(StepUntil([&] { return !member.lines.empty(); }));
    EXPECT_TRUE(member.Take()[0].starts_with("not in : ")) << "nobody is at " << host;
    client.Run(1);
    EXPECT_TRUE(member.lines.empty());
  }
}

TEST_F(SocialLink, StaysAliveOverItsSocketAndOverHttp) {
  for (int port : {link.TCPPort, 1}) {
    SCOPED_TRACE(port);
    link.TCPPort = port;
    link.ConnectToSmartfox();
    ASSERT_TRUE(StepUntil([&] { return link.GetTeamMembersCount() > 0; }));
    client.server.Calls();
    client.Run(45);
    EXPECT_EQ(client.server.Calls(), (Lines{"social/ping", "social/ping"}));
    EXPECT_TRUE(link.IsLogged());
    client.server.faults.Next(server::Fault::Refuse, "social/ping");
    client.Run(30);
    EXPECT_EQ(member.Take(), (Lines{"in AshvarKradel_Social", "lost: a notice"}));
  }
}

Value LoggedIn(const char* zone) {
  return Value::Table(
      {{"notice", "login"}, {"zone", zone}, {"user", Value::Table({{"id", 1}, {"name", "Ana"}})}});
}
Value Reply(const char* cmd) {
  return Value::Table({{"notice", "extension"}, {"cmd", cmd}, {"params", Value::Table()}});
}

TEST_F(SocialLink, ALinkThatTheServerGivesUpClosesItsSocket) {
  auto& other = *client.Add<Sfs2XService>();
  static_cast<SocialServerSettings&>(other) = link;
  link.ConnectToSmartfox();
  other.ConnectToSmartfox();
  ASSERT_TRUE(StepUntil([&] { return link.GetTeamMembersCount() == 2; }));
  auto kept = other.GetSmartfox();
  other.OnExtensionResponse(Reply("RP_RECONNECTION_FAIL"));
  EXPECT_TRUE(StepUntil([&] { return link.GetTeamMembersCount() == 1; }));
}

TEST_F(SocialLink, AsksASilentServerWhetherItIsThere) {
  LinkPeer server;
  bool answers = true;
  std::mutex mutex;
  server.answer = [&](const Value& request) {
    std::lock_guard lock(mutex);
    if (request["do"] == Value("login")) {
      server.Send(LoggedIn("AshvarKradel_Lobby"));
      server.Send(LoggedIn("AshvarKradel_Social"));
      server.Send(Value::Table({{"notice", "roomList"}, {"rooms", Value::List()}}));
    }
    if (answers && request["command"] == Value("ping")) server.Send(Reply("pong"));
  };
  link.TCPPort = server.Port();
  link.ConnectToSmartfox();
  ASSERT_TRUE(Hear("in AshvarKradel_Social"));
  double asked = link.GetLastClientRequestTimeExceptPingPong();
  client.Run(19);
  EXPECT_EQ(server.Count("ping"), 0);
  client.Run(43);
  EXPECT_EQ(server.Count("ping"), 3) << "after 20 seconds of silence each";
  server.Send(Reply("ping"));
  ASSERT_TRUE(StepUntil([&] { return server.Count("pong") == 1; }));
  EXPECT_EQ(link.GetLastClientRequestTimeExceptPingPong(), asked);

  {
    std::lock_guard lock(mutex);
    answers = false;
  }
  client.Run(29);
  EXPECT_TRUE(link.IsLogged());
  client.Run(2);
  EXPECT_FALSE(link.IsConnected() || link.IsLogged());
  EXPECT_EQ(member.Take(), (Lines{"in AshvarKradel_Social", "lost: a notice"}));
}

TEST_F(SocialLink, CommandsReachTheListeners) {
  auto& second = *client.Add<Member>();
  link.AddListener(&second);
  auto one = [](const char* name, Value value) { return Value::Table({{name, value}}); };
  struct Case {
    const char* command;
    Value parameters;
    Lines expected;
  } cases[] = {
      {"CHALLENGE_CREATED", {}, {"challenge created"}},
      {"CREATE_CHALLENGE_FAILED", {}, {"challenge not created"}},
      {"ALREADY_WAITING_CHALLENGE", {}, {"challenge waiting"}},
      {"PREP_CHALENGE", {}, {"prepare"}},
      {"CHALLENGE_ALREADY_STARTED", {}, {"not joined"}},
      {"CHALLENGE_READY", one("challenge_id", 4), {"ready 4"}},
      {"CHALLENGE_READY", Value::Table(), {"ready 0"}},
      {"RM_CHALLENGE_MESSAGE", one("player_owner_id", 8), {"removed 8"}},
      {"CANCEL_CHALLENGE_SUCCESS", {}, {"cancelled"}},
      {"CANCEL_CHALLENGE_FAILED", {}, {"not cancelled"}},
      {"RP_ACCEPT_TEAM_REQUEST_SUCCESS", {}, {"accepted"}},
      {"RP_ACCEPT_TEAM_REQUEST_FAILED", {}, {"not accepted"}},
      {"RP_REJECT_TEAM_REQUEST_SUCCESS", {}, {"rejected"}},
      {"RP_REJECT_TEAM_REQUEST_FAILED", {}, {"not rejected"}},
      {"RM_TEAM_REQUEST_MESSAGE", one("message_team_request_id", 9), {"request gone 9"}},
      {"UP_TEAM_REQUEST_MESSAGE", one("message_team_request", Value::Table()), {"no request"}},
      {"TEAM_MSGS_RECEIVE", one("team_messages", Value::List({1, 2})), {"messages 2"}},
      {"TEAM_MSGS_RECEIVE", Value::Table(), {"messages 0"}},
      {"RP_REQUEST_GAME_CLAN_PVP_FAILED", {}, {}},
      {"RP_RECONNECTION_FAIL", {}, {"lost"}},
      {"who knows", {}, {}},
  };
  for (const Case& c : cases) {
    link.OnExtensionResponse(Value::Table({{"cmd", c.command}, {"params", c.parameters}}));
    EXPECT_EQ(member.Take(), c.expected) << c.command;
    EXPECT_EQ(second.Take(), c.expected) << c.command;
  }
  EXPECT_EQ(reader.readings, 4) << "each listener has messages of its own";
}

TEST_F(SocialLink, WhatThePlayerDoesGoesToTheClansRoom) {
  LinkPeer server;
  server.answer = [&](const Value& request) {
    Value room = Value::Table({{"id", 3}, {"name", "team"}});
    if (request["do"] == Value("login")) server.Send(Value::Table({{"notice", "joinRoom"}, {"room", room}}));
  };
  link.TCPPort = server.Port();
  link.ConnectToSmartfox();
  ASSERT_TRUE(StepUntil([&] { return link.GetCurrentRoom() != nullptr; }));
  EXPECT_EQ(engine::WriteJson(server.Heard()[0]["parameters"]),
            R"({"token":"s3cret-ana","target_zone":"AshvarKradel_Social"})");
  link.SendMessageToClan("é");
  link.AcceptTeamRequest(1);
  link.RejectTeamRequest(2);
  link.SendCancelChallenge();
  link.SendCreateChallenge("come");
  link.SendAcceptChallenge(3);
  link.SendLastMessageIDSeen(4);
  link.SendRequestEntityCreate(5);
  link.SendRequestEntityGive(1ll << 40);
  Lines expected = {R"(CLI_SEND_MESSAGE {"message":"é","db":true})",
                    R"(RQ_ACCEPT_TEAM_REQUEST {"request_id":1})",
                    R"(RQ_REJECT_TEAM_REQUEST {"request_id":2})",
                    R"(CANCEL_CHALLENGE {})",
                    R"(CREATE_CHALLENGE {"text":"come"})",
                    R"(JOIN_CHALLENGE {"challenge_owner_id":3})",
                    R"(RQ_LAST_MSG_SEEN {"message_id":4})",
                    R"(RQ_REQUEST_ENTITY_CREATE {"entity_id":5})",
                    R"(RQ_REQUEST_ENTITY_GIVE {"request_entity_id":1099511627776})"};
  ASSERT_TRUE(StepUntil([&] { return server.Heard().size() == 1 + expected.size(); }));
  for (size_t i = 0; i < expected.size(); ++i) {
    Value request = server.Heard()[i + 1];
    EXPECT_EQ(request["command"].AsText() + " " + engine::WriteJson(request["parameters"]), expected[i]);
    EXPECT_EQ(request["room"], Value(3));
  }
}

}  // namespace
