#pragma once
#include <optional>

#include "contracts/clans/clan.hpp"

namespace AshvarKradel::clan {

struct EmptyClanResponse {
  explicit EmptyClanResponse(const SerializedGatewayMessage&) {}
};

struct ClanWithMembersResponse {
  std::vector<ClanWithMembers> ClansWithMembers;
  explicit ClanWithMembersResponse(const SerializedGatewayMessage& message);
};

struct CreateClanRequestResponseData {
  clan::Clan Clan;
  ClanMemberProxy Leader;
  explicit CreateClanRequestResponseData(const SerializedGatewayMessage& message);
};

struct SearchClanResponse {
  std::vector<Clan> Clans;
  explicit SearchClanResponse(const SerializedGatewayMessage& message);
  void RankClans();  // the best first; equal scores share a place, and no place is left out
};

struct RetrieveSpecificClanResponse {
  std::optional<ClanWithMembers> ClanDetails;  // none: there is no such clan
  explicit RetrieveSpecificClanResponse(const SerializedGatewayMessage& message);
};

struct JoinClanResponse {
  Clan PlayerClan;
  ClanMemberProxy PlayerInClan;
  explicit JoinClanResponse(const SerializedGatewayMessage& message);
};

struct UpdateClanResponse {
  Clan UpdatedClan;
  explicit UpdateClanResponse(const SerializedGatewayMessage& message);
};

struct ChangeRankClanMemberResponse {
  ClanMemberProxy UpdatedMember;
  explicit ChangeRankClanMemberResponse(const SerializedGatewayMessage& message);
};

struct RankingClanResponse {
  int32_t Rank;
  explicit RankingClanResponse(const SerializedGatewayMessage& message);
};

}  // namespace AshvarKradel::clan
