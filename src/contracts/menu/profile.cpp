#include "contracts/menu/profile.hpp"

#include <cmath>

#include "contracts/friends/i_friend_system.hpp"
#include "contracts/menu/scenes.hpp"
#include "data/player/profiles/retrieve_player_profile_response_data.hpp"
#include "engine/base/unicode.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui {

using ProfileReply = AshvarKradel::Player::RetrievePlayerProfileResponseData;
using std::to_string;

int64_t profileMenu::Percentage(int32_t part, int32_t whole) {
  return whole < 1 ? 0 : int64_t(std::nearbyint(float(part) / float(whole) * 100));
}

static profileMenu::TrophyProfileInfos TrophiesOf(const ProfileReply& reply) {
  profileMenu::TrophyProfileInfos infos{.trophyNumber = -1, .Level = reply.Level};
  if (reply.Trophy) {
    infos.trophyNumber = reply.Trophy->Quantity;
    infos.maxTrophyNumber = to_string(reply.Trophy->Max);
  }
  auto take = [](const auto& record, std::string& amount, std::string& card) {
    if (!record) return;
    amount = to_string(record->Quantity);
    card = to_string(record->CardId);
  };
  take(reply.KillsRecord, infos.kills, infos.IdKillCard);
  take(reply.DamagesRecord, infos.damageRecord, infos.IdDamageRecordCard);
  take(reply.StackedDamagesRecord, infos.damageTotal, infos.IdDamageTotalCard);
  return infos;
}

void controller::ProfileMenuServerScenesData::SetParameter(const ProfileReply& reply) {
  ProfileInfos = {reply.RegisterDate, reply.LastActionDate, to_string(reply.FriendsQuantity),
                  reply.TeamName,     reply.Level,          engine::ToLower(reply.Country)};
  GameStatisticInfos = {to_string(reply.TotalGamesPlayed), to_string(reply.TotalGamesWon),
                        to_string(profileMenu::Percentage(reply.TotalGamesWon, reply.TotalGamesPlayed))};
  CollectionStatisticInfos.clear();
  for (int32_t id : reply.CollectionCardIds) CollectionStatisticInfos.push_back(to_string(id));
  DeckCards = reply.Deck;
  LeagueInfos = {};
  if (auto& league = reply.League)
    LeagueInfos = {to_string(league->League), to_string(league->Position), to_string(league->Division),
                   to_string(league->Points)};
  LeagueSeasonsViews.clear();
  for (auto& season : reply.LeagueHistory)
    LeagueSeasonsViews.push_back({to_string(season.Season), to_string(season.League),
                                  to_string(season.Position), to_string(season.Points)});
  TrophyProfileInfos = TrophiesOf(reply);
}

void OpenProfile(const AshvarKradel::Contents::History::PlayerIdentity& player) {
  auto friends = system::Find<AshvarKradel::Social::Friends::IFriendSystem>();
  Parameter<controller::ProfileMenuServerScenesData>().PlayerIdentity = {
      player, friends && friends->IsPlayerAFriendById(player.Identifier)};
  ShowScene(::zolvek::controller::ProfileScene());
}

}  // namespace zolvek::ui
