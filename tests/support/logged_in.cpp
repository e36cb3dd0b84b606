/*
 * Brings a client to the state just after a log-in, against a local game server. The constructor
 * registers and adds the services, starts them, points them at the server, logs in by token, loads
 * the data and then fills in the addresses of both real-time links. The order counts, since later
 * steps read what earlier ones left: the links take their settings from the remote variables,
 * which are refreshed first. Expectations that fail in between are reported, but the constructor
 * goes on.
 */
#include "support/logged_in.hpp"

#include "collection/register_collection.hpp"
#include "data/cards/i_card_service.hpp"
#include "data/contents/data_retrieval_operations.hpp"
#include "data/register_data.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "engine/audio/audio_mixer.hpp"
#include "networking/realtime/get_game_server_informations_request.hpp"
#include "networking/realtime/sfs2x_service.hpp"
#include "networking/realtime/smartfox_service.hpp"
#include "networking/vexl/gateway/vexl_gateway_request_manager.hpp"
#include "system/notification/notification_system.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

using namespace AshvarKradel;

// Runs inside the constructor's initializer list, because the player is a reference into the
// account service that this returns. So the services have to be on the holder before the
// constructor's body begins.
static Player::LocalPlayerAccountService* AddServices(engine::SceneObject* holder,
                                                      std::initializer_list<LoggedIn::Feature> features) {
  auto& registration = zolvek::system::scene::Registration::Current();
  registration.Service<Networking::gateway::VEXLGatewayRequestManager>();
  registration.Service<Networking::Smartfox::SmartfoxService>();
  registration.Service<Networking::sfs2x::Sfs2XService>();
  Data::RegisterData(registration);
  // A test may name the collection among its features to choose its place in the order. It is then
  // registered in the loop below, and not a second time here.
  if (std::ranges::count(features, &Collection::RegisterCollection) == 0)
    Collection::RegisterCollection(registration);
  for (LoggedIn::Feature feature : features) feature(registration);
  registration.AddServices(holder);
  return holder->Get<Player::LocalPlayerAccountService>();
}

// As the loading of the game's data does.
static void TellLinksWhereServersAre(Online& client) {
  using zolvek::system::Get;
  // A function of its own, since ASSERT_TRUE returns without a value and so can't stand in a
  // constructor. When it fails, only this function is left, and the links keep the settings they
  // had.
  auto page = std::make_shared<Networking::GetGameServerInformationsRequest>();
  page->Process(client.server.Url() + "config_corvo.xml", "", "", nullptr);
  ASSERT_TRUE(client.Finish(*page) && page->Response().Data);
  auto fight = Get<Networking::Smartfox::ISmartfoxService>();
  fight->Host = page->Response().Data->Host;
  fight->Port = page->Response().Data->Port;

  // The second link gets its address from the remote variables, not from the page, so these must
  // have been refreshed before. The second argument is what counts when a variable is missing.
  auto variables = Get<Data::IRemoteVariableService>();
  auto social = Get<Networking::sfs2x::ISfs2XService>();
  social->Host = variables->Get<std::string>("SMARTFOX_SOCIAL_IP", "");
  social->TCPPort = variables->Get("SMARTFOX_SOCIAL_PORT", 0);
  social->WaitResponseSeconds = variables->Get("SMARTFOX_WAIT_RESPONSE_TIME", 0);
  social->WaitNoResponseSeconds = variables->Get("SMARTFOX_NO_RESPONSE_SECONDS", 0);
}

LoggedIn::LoggedIn(std::initializer_list<Feature> features, std::shared_ptr<server::GameServer> gameServer)
    : Online(std::move(gameServer)),
      sounds(Add<zolvek::system::sounds::SoundPlayerSystem>()),
      account(AddServices(holder, features)),
      player(account->Player) {
  data = holder->Get<Data::DataService>();
  sounds->_currentAudioMixer = &engine::AudioMixer::Current();
  zolvek::system::Register<zolvek::system::sounds::SoundPlayerSystem>(sounds);
  Add<zolvek::system::initializer::NotificationSystemBuilder>();
  zolvek::system::Register<zolvek::system::MessageHub>(&hub);
  // Comes after the services have been added and registered: Start goes once through what the
  // holder has at that moment, so a service added later would be neither initialised nor started.
  Start();
  account->RootUrl = server.Url();
  zolvek::system::Get<Texts::IClientTextService>()->SetUrl(server.Url() + "i18n/toXML.php");
  auto log = login->AuthenticateByToken();
  EXPECT_TRUE(Finish(*log) && log->Success());
  EXPECT_TRUE(Finish(*zolvek::system::Get<Data::IRemoteVariableService>()->Refresh()));
  LoadData();
  TellLinksWhereServersAre(*this);
  server.Calls();
}

// Waits twice: first for the operation itself, then until the engine waits for nothing outside,
// because the load sets off further requests that the operation doesn't cover.
void LoggedIn::LoadData() {
  auto load = data->RetrieveData();
  EXPECT_TRUE(Finish(*load) && load->Success());
  // The seals are asked for after it.
  EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
}

void LoggedIn::LoadMenuData() {
  // Passes on how many cards the client knows, so the start-up data has to be loaded before. The
  // call gives nothing to wait for here, hence the wait for the engine to have nothing
  // outstanding.
  data->RetrieveMainMenuData(int32_t(zolvek::system::Get<Contents::ICardService>()->Cards().size()));
  EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
}

// The change gets the server's own record by reference, so what it writes stays there. The
// client's copy isn't touched. The record is found by the player's id, so this is for after the
// log-in.
void LoggedIn::OnServer(const std::function<void(engine::ValueTable&)>& change) {
  server.Do([&](server::World& world) { change(*world.players.OfId(player.Id)); });
}
