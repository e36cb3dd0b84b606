#include "social/clans/service/clan_responses.hpp"

#include <algorithm>

namespace AshvarKradel::clan {

using engine::Value;

static Clan ClanIn(const Value& data) {
  return Clan::UnserializeGeneric(data["team"].AsTable());
}

static ClanWithMembers ClanAndMembersIn(const Value& data) {
  return {ClanIn(data), ClanMemberProxy::UnserializeGenericList(data["members"])};
}

static ClanMemberProxy MemberAt(const SerializedGatewayMessage& message, const char* key) {
  return ClanMemberProxy::UnserializeGeneric(message.GetData(key).AsTable());
}

ClanWithMembersResponse::ClanWithMembersResponse(const SerializedGatewayMessage& message) {
  if (const Value& teams = message.GetData("teams"); teams.IsList())
    for (const Value& team : teams.AsList()) ClansWithMembers.push_back(ClanAndMembersIn(team));
}

CreateClanRequestResponseData::CreateClanRequestResponseData(const SerializedGatewayMessage& message)
    : Clan(ClanIn(message.GetAllData())), Leader(MemberAt(message, "leader")) {}

SearchClanResponse::SearchClanResponse(const SerializedGatewayMessage& message) {
  if (const Value& teams = message.GetData("teams"); teams.IsList())
    for (const Value& team : teams.AsList()) Clans.push_back(Clan::UnserializeGeneric(team.AsTable()));
}

void SearchClanResponse::RankClans() {
  std::ranges::stable_sort(Clans, std::greater(), &Clan::Score);
  for (size_t i = 0; i < Clans.size(); ++i)
    Clans[i].Ranking = i == 0 ? 1 : Clans[i - 1].Ranking + (Clans[i].Score != Clans[i - 1].Score);
}

RetrieveSpecificClanResponse::RetrieveSpecificClanResponse(const SerializedGatewayMessage& message) {
  if (!message.GetData("team").IsNone()) ClanDetails = ClanAndMembersIn(message.GetAllData());
}

JoinClanResponse::JoinClanResponse(const SerializedGatewayMessage& message)
    : PlayerClan(ClanIn(message.GetAllData())), PlayerInClan(MemberAt(message, "member")) {}

UpdateClanResponse::UpdateClanResponse(const SerializedGatewayMessage& message)
    : UpdatedClan(ClanIn(message.GetAllData())) {}

ChangeRankClanMemberResponse::ChangeRankClanMemberResponse(const SerializedGatewayMessage& message)
    : UpdatedMember(MemberAt(message, "member")) {}

RankingClanResponse::RankingClanResponse(const SerializedGatewayMessage& message)
    : Rank(Networking::Http::HttpResponseDataBase::ReadInt(message.GetData("ranking"))) {}

}  // namespace AshvarKradel::clan
