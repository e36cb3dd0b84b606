#include "game/search/read_match.hpp"

#include "game/client/game_card_generator.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Game {

// The side is "user" or "opp".
static std::shared_ptr<GameMatchData::Player> ReadPlayer(const engine::ValueTable& announcement,
                                                         const std::string& side, int32_t slot) {
  auto player = std::make_shared<GameMatchData::Player>();
  auto readBench = [&](const engine::Value& list) {
    player->Bench = GameCardGenerator().DeserializeGameCards(list);
  };
  player->Id = slot;
  ReadStrictly(announcement, {{side + "_id", player->SmartfoxUserId},
                              {side + "PID", player->PlayerId},
                              {side + "_pseudo", player->Nickname},
                              {side + "_ligue", player->League},
                              {side + "_ligue_position", player->LeaguePosition},
                              {side + "_score", player->Score},
                              {side + "_bench", readBench},
                              {side + "_mode_fight", player->ModeFight}});
  return player;
}

GameMatchData ReadMatch(const engine::ValueTable& announcement) {
  GameMatchData match;
  int32_t first = 0, user = 0, pve = 0;
  ReadStrictly(announcement, {{"userID_1", first},
                              {"user_id", user},
                              {"pve", pve, As::Optional},
                              {"timer", match.TimerEndTime},
                              {"stack_try", match.StackTry},
                              {"training_ia", match.TrainingAi},
                              {"_cmd", match.Command},
                              {"dice_saver_mode", match.IsDiceSaverMode}});
  match.IsPve = pve > 0;
  match.LocalPlayer = ReadPlayer(announcement, "user", first == user ? 1 : 2);
  match.OpponentPlayer = ReadPlayer(announcement, "opp", first == user ? 2 : 1);
  for (auto& player : {match.LocalPlayer, match.OpponentPlayer}) match.Players[player->Id] = player;
  return match;
}

}  // namespace AshvarKradel::Game
