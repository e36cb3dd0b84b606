/*
 * Drives the resource, language, chat, user and shop managers with requests to a RawServer, and in
 * one test with files instead. A test prepares an answer, calls a manager and lets Settle step the
 * engine until the traffic has ended; then it looks at the manager's state, at what the listeners
 * were told and at the requests the server has kept. A prepared answer stays in force until the
 * next one, so follow-up requests get it too.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/storage/files.hpp"
#include "inhouse/chat/chat_manager.hpp"
#include "inhouse/languages/language_loader.hpp"
#include "inhouse/languages/language_manager.hpp"
#include "inhouse/replies.hpp"
#include "inhouse/resources/resource_manager.hpp"
#include "inhouse/users/shop_manager.hpp"
#include "inhouse/users/user_manager.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/gateway/www_gateway_plugin.hpp"
#include "networking/vexl/gateway/www_object.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"
#include "networking/vexl/managers/plugin_manager.hpp"
#include "networking/vexl/uerror.hpp"
#include "networking/vexl/vexl_exceptions.hpp"
#include "support/log_recorder.hpp"
#include "support/peers/raw_server.hpp"
#include "support/step_until.hpp"

using namespace VEXL;
using engine::Value;

namespace {

const engine::Pixels kPicture{2, 3, std::vector<engine::Color32>(6)};

struct RemoteManagers : testing::Test {
  RemoteManagers() {
    Gateway::Init(server.Url("/"), "folder/", "gate.php");
    PluginManager::AddPlugin(plugin);
  }
  // Runs before the members are destroyed, so the plugin is taken off the list while it still
  // exists.
  ~RemoteManagers() override { PluginManager::RemovePlugin(plugin); }

  void Answer(const Value& value) { AnswerBytes(RawServer::Reply(200, Serializer().Encode(value))); }
  void AnswerBytes(std::string bytes) {
    std::lock_guard lock(mutex);
    answer = std::move(bytes);
  }
  // Waits for the requests and for whatever else the engine awaits from outside, then steps once
  // more. A timeout ends this helper alone, since ASSERT_TRUE returns from the function it stands
  // in; the test goes on with a recorded failure.
  void Settle() {
    auto& www = dynamic_cast<WwwObject&>(Gateway::GetSender());
    ASSERT_TRUE(StepUntil([&] { return www.ActivedRequestsCount() == 0 && !engine.WaitsForOutside(); }));
    engine.Step(0.02f);
  }
  // Whether the last request names the method and carries this parameter.
  bool WasSent(const std::string& method, const Value& parameter) {
    // Needs at least one request, as back() of an empty list is undefined. The parameter is looked
    // for in its encoded form, so keys with an empty Value have to match too.
    std::string request = server.Requests().back();
    return request.find(method) != std::string::npos &&
           request.find(Serializer().Encode(parameter)) != std::string::npos;
  }
  OnGetResource Collect() {
    return {&listener, [this](const std::string&, const Value& resource) { resources.push_back(resource); }};
  }

  // Declared before the server, so that the mutex and the answer are there for its first request
  // and outlive it.
  std::mutex mutex;
  std::string answer;
  RawServer server{[this](const std::string& request) {
    std::lock_guard lock(mutex);
    return request.starts_with("POST /folder/gate.ogg") ? RawServer::Reply(200, "raw bytes") : answer;
  }};
  LogRecorder log;
  engine::Engine engine;
  WwwGatewayPlugin plugin;
  engine::Object listener;
  engine::ValueList resources;
};

Value TextsValue(engine::ValueTable texts) {
  return RecordValue(TypedDictionary("text", "text", std::move(texts)));
}

// The two callbacks both belong to "a", first the placeholder and then the picture, as "b" has no
// listener. Removing "b" while both are under way must not destroy the placeholder that "a" has
// handed out.
TEST_F(RemoteManagers, ATextureComesAfterItsPlaceholder) {
  auto& manager = ResourceManager::Instance();
  Answer(Value::Table({{"result", Box(std::make_shared<engine::Texture>("t", kPicture))}}));
  auto placeholder = manager.GetTexture("a", Collect());
  manager.LoadTexture("b");
  manager.RemoveTexture("b");
  EXPECT_FALSE(placeholder->IsDestroyed());
  Settle();
  ASSERT_EQ(resources.size(), 2u);
  EXPECT_EQ(manager.GetTexture("a", {})->Height(), 3);
  EXPECT_EQ(server.Requests().size(), 2u);

  // A "url" in place of a "result" sends the manager on to a second request, which ends in that
  // url and gets the raw bytes. With "decode" false they are kept as they came, under the empty
  // key because none was given.
  Answer(Value::Table({{"url", "far"}, {"decode", false}}));
  manager.LoadTextures(std::nullopt, Collect(), ResourceType::Icons);
  ASSERT_TRUE(StepUntil([&] { return resources.size() == 3; }));
  EXPECT_EQ(manager.UnknowTypes.at(""), Value("raw bytes"));
  EXPECT_TRUE(server.Requests().back().ends_with("r=Textures&n=far"));
}

TEST_F(RemoteManagers, AClipCanBeAskedForWithoutAnExtension) {
  ResourceManager::Instance().GetAudioClip("k", std::nullopt, {}, true, ResourceType::Music);
  Settle();
  EXPECT_TRUE(
      WasSent("LoadResource", Value::Table({{"path", 8}, {"key", "k"}, {"type", 2}, {"ext", Value()}})));
}

TEST_F(RemoteManagers, FilesAreReadFromTheirFoldersOnly) {
  auto& manager = ResourceManager::Instance();
  manager.resourceGateway = GatewayType::File;
  Gateway::BasePath = engine::files::PersistentFolder();
  engine::files::Write(Gateway::BasePath + "/textures/k.png", engine::EncodePng(kPicture));
  engine::files::Write(Gateway::BasePath + "/sound/k.ogg", "music");
  manager.GetTexture("k", Collect());
  // The one sound file written is k.ogg, and it is found although "png" is passed as the
  // extension.
  manager.GetResource("k", "png", false, ResourceType::AudioClips, ResourceType::AudioClips, Collect());
  ASSERT_TRUE(StepUntil([&] { return resources.size() == 4; }));
  EXPECT_EQ(manager.GetTexture("k", {})->Width(), 2);
  EXPECT_EQ(manager.GetAudioClip("k", {}, false)->bytes, "music");
  // A parent folder, a leading slash and a drive letter could each lead out of BasePath.
  // LoadTexture itself throws, so nothing has to be settled.
  for (const char* key : {"../k", "/k", "C:k"}) EXPECT_THROW(manager.LoadTexture(key), VexlExceptions) << key;
}

TEST_F(RemoteManagers, TheListOfLanguagesLeadsToTheFirstOnesTexts) {
  auto& loader = LanguageLoader::Instance();
  loader.LoadTranslation("en", "menu");  // local, so far
  loader.Init(false);
  loader.moduleSection = "menu";
  // Serves two requests: the arriving list makes the loader ask for the texts of "en" in the
  // section set above, and that request is answered with the list again.
  Answer(TextsValue({{"fr", "Français"}, {"en", "English"}}));
  loader.LoadList();
  Settle();
  EXPECT_EQ(loader.GetLanguageLabel("fr"), "Français");
  EXPECT_TRUE(WasSent("LoadTranslation", Value::Table({{"lang", "en"}, {"section", "menu"}})));

  Answer(Value::Table({{"lang", "fr"}, {"section", "menu"}, {"result", TextsValue({{"play", "Jouer"}})}}));
  auto& texts = LanguageManager::Instance();
  texts.SetLanguage("fr");
  Settle();
  EXPECT_EQ(texts.GetLabel("play"), "Jouer");

  Answer(Value::Table({{"lang", "fr"}, {"section", "shop"}}));  // it has none
  // The second "shop" comes while the first is still unanswered and sends nothing.
  for (const char* section : {"shop", "menu", "shop"}) texts.SetModule(section);
  Settle();
  // The answer for "shop" had no "result", so returning to it asks once more, while "menu" has its
  // texts. That makes five requests: the list, "menu" in two languages, and "shop" twice.
  texts.SetModule("menu");
  texts.SetModule("shop");
  Settle();
  EXPECT_TRUE(WasSent("LoadTranslation", Value::Table({{"lang", "fr"}, {"section", "shop"}})));
  EXPECT_EQ(server.Requests().size(), 5u) << "it is asked for until there is an answer";
}

Value ChatLines(std::initializer_list<int> ids) {
  engine::ValueList lines;
  for (int id : ids) {
    ChatMessage line;
    line.id = id;
    line.userId = 5;
    lines.push_back(RecordValue(line));
  }
  return Value::Table({{"msgs", RecordValue(TypedList("VEXL.ChatMessage", lines))}});
}

TEST_F(RemoteManagers, TheChatPollsAndTakesEachLineOnce) {
  auto& chat = ChatManager::Instance();
  std::string events;
  chat.ChatEvent.Add(&listener, [&](const UChatEvent& event) { events += event.eventType + " "; });
  ChatUser jo;
  jo.id = 5;
  jo.name = "Jo";
  chat.Say("too early");
  Answer(
      Value::Table({{"usrs", RecordValue(TypedDictionary("int32", "VEXL.ChatUser", {{5, RecordValue(jo)}}))},
                    {"last", 8}}));
  chat.Entry({}, 5, 2);
  Settle();

  chat.ServiceMessage("welcome");
  Answer(ChatLines({8, 9, 7, 10}));
  // Five calls send nothing, so the server has still heard Entry alone; the sixth one polls. Entry
  // gave 8 as the last line, so of 8, 9, 7 and 10 it takes 9 and 10.
  for (int call = 0; call < 5; ++call) chat.Request();
  Settle();
  EXPECT_EQ(server.Requests().size(), 1u);
  chat.Request();
  Settle();
  ASSERT_EQ(chat.Messages().size(), 2u);
  EXPECT_EQ(std::pair(chat.Messages()[0].id, chat.Messages()[0].senderName), std::pair(9, std::string("Jo")));

  // The first "hi" is sent, its repetition raises FLOOD and the empty text raises EMPTY.
  for (const char* text : {"hi", "hi", ""}) chat.Say(text);
  Settle();
  ChatRoom hall("hall");
  hall.AddMessage(chat.Messages()[0]);
  hall.AddUser(jo);
  Answer(RecordValue(hall));
  chat.ChangeRoom(2);
  Settle();
  EXPECT_TRUE(chat.room->Messages.contains(9));
  chat.Quit();
  Settle();
  EXPECT_NE(server.Requests().back().find("Quit"), std::string::npos);
  EXPECT_EQ(events, "OUT ENTRY RECIVED FLOOD EMPTY RECIVED ROOM ");
}

TEST_F(RemoteManagers, ARefusedLogInBringsItsPuzzle) {
  auto& users = UserManager::Instance();
  Answer(Value::Table({{"id", 0}, {"captcha", Box(std::make_shared<engine::Texture>("t", kPicture))}}));
  users.Login("jo", "word", "");
  Settle();
  EXPECT_TRUE(WasSent("Login",
                      Value::Table({{"login", "jo"}, {"pass", "word"}, {"captcha", ""}, {"data", Value()}})));
  // This answer brings no picture, and the one from the refusal is still held afterwards.
  Answer(Value::Table({{"id", 12}}));
  users.Login("jo", "word", "abc");
  Settle();
  EXPECT_EQ(users.UserId(), 12);
  EXPECT_EQ(users.captchaTexture()->Height(), 3);
}

TEST_F(RemoteManagers, TheShopAsksForItsListOnceAndBuysOneThingAtATime) {
  auto& shop = ShopManager::Instance();
  UShopItem item;
  item.price = 2.5f;
  int lists = 0, bought = 0;
  // Both calls of GetItemList raise this with a count of 1. The second has no Settle behind it,
  // since it is served from the list already received.
  shop.OnRecivedItems.Add(&listener, [&](int32_t count, const Value&, const Value&) { lists += count; });
  shop.OnRecivedBuy.Add(&listener,
                        [&](int32_t, const Value& count, const Value&) { bought += count.AsInt(); });
  Answer(Value::Table({{"list", RecordValue(TypedList("VEXL.UShopItem", {RecordValue(item)}))}}));
  shop.GetItemList({});
  Settle();
  shop.GetItemList({});
  EXPECT_EQ(lists, 2);
  // Three items at 2.5 cost 7.5, which 7 does not cover and 8 does.
  EXPECT_FALSE(shop.CanBuy(0, 3, 7, 0));
  EXPECT_TRUE(shop.CanBuy(0, 3, 8, 0));

  Answer(Value::Table({{"key", 1}, {"count", 3}}));
  EXPECT_TRUE(shop.RequestBuyItem(1, 3));
  // Refused while the first purchase is unanswered. The twelve seconds that follow must not send
  // it again either, so the server hears two requests, the list and one purchase.
  EXPECT_FALSE(shop.RequestBuyItem(1, 3));
  for (int slow = 0; slow < 2; ++slow) engine.Step(6);
  Settle();
  EXPECT_EQ(bought, 3);
  EXPECT_EQ(server.Requests().size(), 2u);
}

TEST_F(RemoteManagers, ASlowAnswerSaysNothingTwiceAndRegistersOneAccount) {
  auto& chat = ChatManager::Instance();
  Answer(Value::Table({}));
  chat.Entry();
  Settle();
  // One round speaks, the other registers. The server is held for three steps of 6 seconds, and
  // one request more than before shows that a wait of 18 seconds repeats nothing.
  for (bool speaks : {true, false}) {
    size_t before = server.Requests().size();
    server.Hold();
    if (speaks)
      chat.Say("hi");
    else
      UserManager::Instance().Register("Jo", "jo", "word");
    for (int slow = 0; slow < 3; ++slow) engine.Step(6);
    server.Release();
    Settle();
    EXPECT_EQ(server.Requests().size() - before, 1u);
  }
}

TEST_F(RemoteManagers, AnAnswerThatComesTooLateBringsNobodyBack) {
  auto& texts = LanguageManager::Instance();
  auto& chat = ChatManager::Instance();
  std::string events;
  chat.ChatEvent.Add(&listener, [&](const UChatEvent& event) { events += event.eventType + " "; });
  LanguageLoader::Instance().Init(false);
  texts.AddLanguage("fr");
  texts.AddTranslation("fr", "menu", "play", "Jouer", true);
  Answer(Value::Table({{"lang", "de"}, {"section", "menu"}, {"result", TextsValue({{"play", "Spielen"}})}}));
  server.Hold();
  // Both actions are taken back before the server may answer, so the German texts arrive under
  // French and the entry after Quit.
  texts.Change("de", "menu");
  texts.Change("fr", "menu");
  chat.Entry();
  chat.Quit();
  server.Release();
  Settle();
  // The late texts do not switch the language, and the late entry raises no event, so "hi" is
  // still spoken outside and gives OUT. The texts were kept all the same: the last change shows
  // "Spielen" without a Settle.
  EXPECT_EQ(texts.GetLabel("play"), "Jouer");
  chat.Say("hi");
  EXPECT_EQ(events, "OUT ");
  texts.Change("de", "menu");
  EXPECT_EQ(texts.GetLabel("play"), "Spielen");
}

TEST_F(RemoteManagers, WhatTheChatDidNotTakeCanBeSaidAgain) {
  auto& chat = ChatManager::Instance();
  Answer(Value::Table({}));
  chat.Entry();
  Settle();
  // The text "busy" does not count as acceptance, so the same line may be sent again and is not
  // taken for a flood. Entry and two attempts make three requests.
  for (const Value& reply : {Value("busy"), Value::Table({})}) {
    Answer(reply);
    chat.Say("hi");
    Settle();
  }
  EXPECT_EQ(server.Requests().size(), 3u);
}

TEST_F(RemoteManagers, EveryManagerGoesOnAfterARefusalGarbageOrNoAnswer) {
  int errors = 0;
  ChatManager::Instance().ChatEvent.Add(&listener,
                                        [&](const UChatEvent& e) { errors += e.eventType == "ERROR"; });
  UserManager::Instance().OnRegister.Add(&listener, [&](int32_t id, const Value&) { errors += id == 0; });
  LanguageLoader::Instance().Init(false);
  // Four ways to fail: an error record, bytes that are no value, status 500, and no reply at all.
  for (std::string bytes :
       {RawServer::Reply(200, Serializer().Encode(RecordValue(UError()))),
        RawServer::Reply(200, "\x04\xff garbage"), RawServer::Reply(500, ""), std::string()}) {
    errors = 0;
    AnswerBytes(bytes);
    ChatManager::Instance().Entry();
    UserManager::Instance().Register("Jo", "jo", "word");
    // Has to be true in the later rounds too: a failed purchase must not go on blocking the next
    // one as a pending one does.
    EXPECT_TRUE(ShopManager::Instance().RequestBuyItem(1, 1));
    ShopManager::Instance().GetItemList({});
    LanguageLoader::Instance().LoadList();
    LanguageLoader::Instance().LoadTranslation("en", "menu");
    ResourceManager::Instance().LoadTexture("a");
    Settle();
    EXPECT_EQ(errors, 2);
    EXPECT_FALSE(UserManager::Instance().SendedRequest);
    EXPECT_FALSE(LanguageLoader::Instance().TranslationLoaded());
    EXPECT_TRUE(ResourceManager::Instance().Textures.empty());
  }
}

}  // namespace
