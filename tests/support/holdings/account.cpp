#include "app/visits/hand.hpp"
#include "contracts/menu/header.hpp"
#include "contracts/menu/profile.hpp"
#include "contracts/shop/services/i_emote_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "data/player/profiles/retrieve_player_profile_response_data.hpp"
#include "engine/base/number_text.hpp"
#include "server/modes/leagues/standing.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"
#include "support/holdings/both_sides.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

using namespace AshvarKradel;
using zolvek::system::Get;

void AddAccount(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto account = Get<Player::LocalPlayerAccountService>();
  const Player::LocalPlayer& player = account->Player;
  shown["level"] = Words(player.Level, player.Experience);
  onServer["level"] = Words(stored["xpInfos"]["niveau"].AsInt(), stored["xpInfos"]["xp"].AsInt());
  shown["name"] = player.Nickname;
  onServer["name"] = stored["pseudo"].AsText();
  shown["picture"] = player.Avatar.ToString();
  onServer["picture"] = account->GetAvatarRootURL(stored["avatar"].AsText()).ToString();
  shown["league"] = Words(player.League, player.LeaguePoints);
  onServer["league"] = Words(server::LeagueOf(world, stored), server::PointsOf(stored));

  for (auto& emote : Get<Emotes::IEmoteService>()->Emotes())
    if (emote->Owned) shown[Words("emote", emote->Id)] = emote->Active ? "on" : "off";
  for (auto& [id, isActive] : stored["emotes"].AsTable())
    onServer[Words("emote", id.AsText())] = isActive == engine::Value(true) ? "on" : "off";

  shown["dice saver"] = Words(player.DiceSaverModeFinishTime());
  onServer["dice saver"] = Words(stored["diceSaverModeFinishTime"].AsLong());
}

// Just before and after a new key both are right.
static bool IsKeyDue(const server::World& world, const engine::ValueTable& stored) {
  constexpr int64_t kMargin = 20;  // seconds
  int64_t passed = world.Now() - stored["energyInfos"]["pe_regen"].AsLong();
  return passed < kMargin || passed > 60 * server::Setting(world, "JOUEUR_ENERGIE_REFILL_TIME") - kMargin;
}

void AddHeader(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto& header = zolvek::ui::Parameter<zolvek::ui::controller::ContentHeaderServerScenesData>();
  shown["header"] = Words(header.PlayerInfo.Name, header.Soft, header.Hard, header.PlayerXpInfo.Level,
                          header.PlayerXpInfo.CurrentXp);
  const engine::Value& xp = stored["xpInfos"];
  onServer["header"] = Words(stored["pseudo"].AsText(), server::Balance(stored, server::Currency::Soft),
                             server::Balance(stored, server::Currency::Hard), xp["niveau"].AsInt(),
                             xp["xp"].AsInt() - xp["xp_min"].AsInt());
  server::RefillKeys(world, stored);
  if (IsKeyDue(world, stored)) return;
  shown["keys"] = Words(header.KeyInfo.From);
  onServer["keys"] = Words(stored["energyInfos"]["pe"].AsInt());
}

static std::string InWords(const zolvek::ui::controller::ProfileMenuServerScenesData& profile) {
  auto& trophies = profile.TrophyProfileInfos;
  auto& games = profile.GameStatisticInfos;
  std::string words = Words(
      "level", profile.ProfileInfos.Level, "clan", profile.ProfileInfos.TeamName, "games",
      games.numberOfGames, games.numberOfWins, "league", profile.LeagueInfos.level, profile.LeagueInfos.elo,
      "trophies", trophies.trophyNumber, trophies.maxTrophyNumber, trophies.kills, trophies.damageRecord,
      trophies.damageTotal, "cards", profile.CollectionStatisticInfos.size(), "deck");
  for (auto& card : profile.DeckCards) words += Words("", card.Id, int(card.Seal), card.ExtraDices);
  return words;
}

void AddProfile(BothSides& sides) {
  using Profile = zolvek::ui::controller::ProfileMenuServerScenesData;
  int32_t id = Get<Player::LocalPlayerAccountService>()->Player.Id;
  auto& open = zolvek::ui::Parameter<Profile>();
  if (open.PlayerIdentity.Identifier != id || !zolvek::app::Hand().Sees("menu/profile/name")) return;
  Profile now;
  now.SetParameter(Ask<Player::RetrievePlayerProfileResponseData>(sides, "Player_getPlayerProfil", {id}));
  sides.shown["profile"] = InWords(open);
  sides.onServer["profile"] = InWords(now);
}
