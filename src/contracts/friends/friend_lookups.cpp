/*
 * Turns the answers of two gateway lookups into typed data: players found by name, and the figures
 * of the challenges with one friend. The response constructors read the tables. The name search
 * then hands its list on through OnDone, while the statistics lookup turns the text of the id into
 * a number before its request is built.
 */
#include "contracts/friends/friend_lookups.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Social::Friends {

using Loose = Networking::Http::HttpResponseDataBase;

PlayerFinderResponse::PlayerFinderResponse(const engine::ValueTable& table)
    : IsSuccess(Loose::ReadBool(table["success"])) {
  // A failed answer, or one without "joueurs", leaves PlayersFound empty.
  if (!IsSuccess || table["joueurs"].IsNone()) return;
  for (const engine::Value& player : table["joueurs"].AsList())
    PlayersFound.push_back({Loose::ReadString(player["pseudo"]), Loose::ReadString(player["id"])});
}

PlayerFinderOperation::PlayerFinderOperation(operation::GatewayManager gateway, const std::string& pseudo)
    : WaitableOperation(std::move(gateway), std::make_shared<PlayerFinderRequest>(pseudo)) {}

void PlayerFinderOperation::OnDone() {
  if (Success())
    OnSuccess(Request().Response().Data->PlayersFound);
  else
    OnFail();
}

void GetFriendInformationsResponseData::FriendStats::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"nbParties", DefiesCount},
                     {"nbVictoires", OwnDefiesVictoriesCount},
                     {"nbDefaites", OwnDefiesDefeatsCount},
                     {"serie", OwnCurrentSeries}});
  // The league is a table of its own inside the answer. When it is missing, the three league
  // fields keep their 0, which reads as no league.
  if (const engine::Value& league = table["classementLigue"]; league.IsTable())
    ReadFields(
        league.AsTable(),
        {{"ligue", FriendLeague}, {"division", FriendLeagueDivision}, {"position", FriendLeaguePosition}});
}

GetFriendInformationsResponseData::GetFriendInformationsResponseData(const engine::ValueTable& table) {
  ReadFields(table, {{"stats", Stats}});
}

static int32_t PlayerIdIn(const std::string& identifier) {
  // The throw comes while the arguments of the operation's base are being worked out, so no
  // request is ever made from text that doesn't parse.
  if (auto id = engine::ParseInt(identifier)) return *id;
  throw std::invalid_argument("no player's id: " + identifier);
}

PlayerFriendStatFinderOperation::PlayerFriendStatFinderOperation(operation::GatewayManager gateway,
                                                                 const std::string& playerIdentifier)
    : AOperation(std::move(gateway),
                 std::make_shared<GetFriendInformationsRequest>(PlayerIdIn(playerIdentifier))) {}

}  // namespace AshvarKradel::Social::Friends
