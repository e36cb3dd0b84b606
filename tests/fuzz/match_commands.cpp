/*
 * Plays a sample match and sends it a fuzzed list of server commands. Each input gets a new engine
 * with its services and a loaded match; the commands are then delivered one by one through the
 * link, with a short step after each. After each step the target checks that the selected card
 * exists, and in the end that a lost link finishes the match.
 */
#include "../game/sample_match.hpp"
#include "collection/player_card_collection_service.hpp"
#include "contracts/match/game_setup_data.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/format/json.hpp"
#include "engine/object/engine.hpp"
#include "game/client/game_service.hpp"
#include "game/search/read_match.hpp"
#include "mangle.hpp"
#include "networking/realtime/smartfox_service.hpp"
#include "seeds.hpp"

using namespace AshvarKradel;
using engine::Value;

// An input is a list of commands: a table is one in JSON, a list is one in texts, a flag pauses the client.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  PlantSeeds(
      *count, *arguments,
      {"[" + SampleLaunch() + "]",
       R"([true,["startTimer","30","0"],{"_cmd":"choiceCardDef","opp_card_active":"1"},false,["endTimer"],
                  {"_cmd":"displayCardFight","user_id":7,"id_collection":501,"stack_try":2},
                  {"_cmd":"choiceCard","user_card_active":"0","dice_result":[0,1,2]},
                  {"_cmd":"diceResult","nb_retry":0,"dice_result":[-1,3,0]},
                  {"_cmd":"receiveEmote","id_emote":1,"id_sender":8,"delay":0}])",
       R"([{"_cmd":"startRound","anim_list":[[{"id":16,"user_id":7,"args":{"opp_dice_res":[1]}}],
                  [{"id":17,"time":9,"card_id":501,"value":2147483647,"args":2},{"id":18,"card_id":601,"args":2}],
                  [{"id":22,"args":{"nb":1,"critic":true}},{"id":8,"user_id":8,"dice_index":1},{"id":0}]]}])",
       R"([{"_cmd":"leave","leave_result":1,"anim_list":[[)" + SampleResult() + "]]}]"});
  engine::PrintLog(false);
  return 0;
}

// Delivers one command in the form its type calls for. In a list the first text is the name and
// the rest are arguments: ["startTimer","30","0"] calls startTimer with "30" and "0".
static void Say(Game::GameService& match, Networking::Smartfox::ISmartfoxService& link,
                const Value& command) {
  if (command.IsBool()) match.SetEventsPaused(command.AsBool());
  if (auto* name = command["_cmd"].Text()) link.OnCommandJsonReceived(*name, command);
  if (!command.IsList()) return;
  std::vector<std::string> texts;
  // An entry that is not text becomes an empty one, so the arguments after it keep their places.
  for (const Value& text : command.AsList()) texts.push_back(text.Text() ? *text.Text() : "");
  if (!texts.empty()) link.OnCommandStringReceived(texts[0], {texts.begin() + 1, texts.end()});
}

// Whatever comes, a screen can rely on the model; and once the link is gone, the match ends.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  auto commands = engine::ParseJson(std::string(data, size), engine::JsonNumbers::Exact);
  if (!commands || !commands->IsList()) return 0;
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* link = holder->Add<Networking::Smartfox::SmartfoxService>();
  auto* match = holder->Add<Game::GameService>();
  holder->Add<Contents::PlayerCardCollectionService>();
  holder->Add<Player::LocalPlayerAccountService>();
  // Initialising waits until all the services have been added.
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  match->OnStart();
  // The sample does not change, so it is parsed once for the whole run.
  static const Value launch = *engine::ParseJson(SampleLaunch(), engine::JsonNumbers::Exact);
  match->LoadGame(Game::GameSetupData::From(Game::ReadMatch(launch.AsTable())));

  for (const Value& command : commands->AsList()) {
    // Each command is also read as the announcement of a match. The result is thrown away; only
    // the reader is tested here.
    engine::Guard("announcement", [&] { Game::ReadMatch(command.AsTable()); });
    Say(*match, *link, command);
    engine.Step(0.1f);
    // The size is cast so that the comparison stays signed: a negative index passes, while with a
    // bench of 3 an index of 3 traps.
    for (auto& [slot, player] : match->CurrentGame()->Players)
      if (player->SelectedCardIndex >= int32_t(player->Bench.size())) __builtin_trap();
  }
  // A flag among the commands may have left the events paused, which could hold up the end of the
  // match.
  match->SetEventsPaused(false);
  link->Disconnect(false);
  // Five steps of one second give the match time to react to the lost link. After that it must be
  // finished or have its result waiting in the queue.
  for (int second = 0; second < 5; ++second) engine.Step(1);
  if (!match->CurrentGame()->IsFinished && !match->IsResultQueued()) __builtin_trap();
  return 0;
}
