#include "support/logged_in.hpp"

#include "collection/register_collection.hpp"
#include "data/contents/data_retrieval_operations.hpp"
#include "data/register_data.hpp"
#include "engine/audio/audio_mixer.hpp"
#include "networking/vexl/gateway/vexl_gateway_request_manager.hpp"
#include "system/notification/notification_system.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

using namespace AshvarKradel;

static Player::LocalPlayerAccountService* AddDataServices(engine::SceneObject* holder) {
  auto& registration = zolvek::system::scene::Registration::Current();
  Data::RegisterData(registration);
  Collection::RegisterCollection(registration);
  registration.AddServices(holder);
  return holder->Get<Player::LocalPlayerAccountService>();
}

LoggedIn::LoggedIn(std::shared_ptr<server::GameServer> gameServer)
    : Online(std::move(gameServer)),
      sounds(Add<zolvek::system::sounds::SoundPlayerSystem>()),
      account(AddDataServices(holder)),
      player(account->Player) {
  data = holder->Get<Data::DataService>();
  sounds->_currentAudioMixer = &engine::AudioMixer::Current();
  zolvek::system::Register<zolvek::system::sounds::SoundPlayerSystem>(sounds);
  Add<zolvek::system::initializer::NotificationSystemBuilder>();
  Add<Networking::gateway::VEXLGatewayRequestManager>();
  Start();
  account->RootUrl = server.Url();
  zolvek::system::Get<Texts::IClientTextService>()->SetUrl(server.Url() + "i18n/toXML.php");
  auto log = login->AuthenticateByToken();
  EXPECT_TRUE(Finish(*log) && log->Success());
  LoadData();
  server.Calls();
}

void LoggedIn::LoadData() {
  auto load = data->RetrieveData();
  EXPECT_TRUE(Finish(*load) && load->Success());
  // The seals are asked for after it.
  EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
}

void LoggedIn::OnServer(const std::function<void(engine::ValueTable&)>& change) {
  server.Do([&](server::World& world) { change(*world.players.OfId(player.Id)); });
}
