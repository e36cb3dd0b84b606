#include "social/clans/chat_service/message_proxy.hpp"

#include <stdexcept>

#include "social/clans/chat_service/kinds.hpp"

namespace AshvarKradel::messaging {

using engine::Value;
using engine::ValueTable;

std::shared_ptr<MessageProxy> MessageProxy::UnserializeGenericFromSFS(const ValueTable& serialized) {
  using All = Kinds<MessageProxy>;
  static const All kinds{{{"MessageProxy", All::Make<MessageProxy>},
                          {"MessageTextProxy", All::Make<MessageTextProxy>},
                          {"MessageSimpleTextProxy", All::Make<MessageSimpleTextProxy>},
                          {"MessageTeamRequestProxy", All::Make<MessageTeamRequestProxy>},
                          {"MessageTeamInvitationProxy", All::Make<MessageTeamInvitationProxy>},
                          {"MessageTeamChallengeProxy", All::Make<MessageTeamChallengeProxy>},
                          {"MessageTeamChallengeResultProxy", All::Make<MessageTeamChallengeResultProxy>}}};
  auto proxy = kinds.Read(serialized);
  if (!proxy) engine::LogError("Missing class : " + serialized["className"].AsText());
  return proxy;
}

MessageProxies MessageProxy::UnserializeGenericListFromSFS(const Value& list) {
  MessageProxies proxies;
  if (list.IsNone()) return proxies;
  for (const Value& element : list.AsList()) proxies.push_back(UnserializeGenericFromSFS(element.AsTable()));
  return proxies;
}

void MessageProxy::UnserializeFromSFS(const ValueTable& serialized) {
  if (!serialized.Has("MessageProxy")) return;
  auto readMessage = [&](const Value& one) {
    Message = messaging::Message::UnserializeGenericFromSFS(one.AsTable());
  };
  auto readSignature = [&](const Value& one) {
    Signature = MessageSignature::UnserializeGenericFromSFS(one.AsTable());
  };
  ReadPresent(
      LevelOf(serialized, "MessageProxy"),
      {{"message", readMessage}, {"signature", readSignature}, {"score", Score}, {"team_rank", TeamRank}});
}

int32_t MessageProxy::SenderId() const {
  auto* player = dynamic_cast<const MessageSignaturePlayer*>(Signature.get());
  return player ? player->PlayerID : -1;
}

void MessageSimpleTextProxy::UnserializeFromSFS(const ValueTable& serialized) {
  MessageProxy::UnserializeFromSFS(serialized);
  ReadStrictly(LevelOf(serialized, "MessageSimpleTextProxy"),
               {{"owner", Owner}, {"text", Text}, {"time", Time}});
}

void MessageTeamInvitationProxy::Unserialize(const ValueTable& serialized) {
  TeamInvitation.emplace().Unserialize(serialized["team_invitation"].AsTable());
}

void MessageTeamRequestProxy::UnserializeFromSFS(const ValueTable& serialized) {
  const ValueTable& own = LevelOf(serialized, "MessageTeamRequestProxy");
  MessageProxy::UnserializeFromSFS(serialized);
  if (own.Has("team_request")) TeamRequest.emplace().UnserializeFromSFS(own["team_request"].AsTable());
}

void MessageTeamChallengeProxy::UnserializeFromSFS(const ValueTable& serialized) {
  MessageProxy::UnserializeFromSFS(serialized);
  const ValueTable& own = LevelOf(serialized, "MessageTeamChallengeProxy");
  auto challenge = std::make_shared<MessageTeamChallenge>();
  auto owner = std::make_shared<MessageSignaturePlayer>();
  ReadStrictly(
      own,
      {{"player_owner_id", OwnerId}, {"player_owner_name", owner->PlayerName}, {"time", challenge->Date}});
  owner->PlayerID = OwnerId;
  if (!Signature) Signature = owner;
  if (Message) return;
  ReadStrictly(own, {{"text", challenge->Text}});
  Message = challenge;
}

void MessageTeamChallengeResultProxy::UnserializeFromSFS(const ValueTable& serialized) {
  MessageProxy::UnserializeFromSFS(serialized);
  auto* result = dynamic_cast<MessageTeamChallengeResult*>(Message.get());
  if (!result) throw std::invalid_argument("given object is not a MessageTeamChallengeResult object");
  int64_t ownerScore = 0, opponentScore = 0;
  ReadStrictly(LevelOf(serialized, "MessageTeamChallengeResultProxy"),
               {{"owner", result->OwnerName},
                {"opponent", result->OpponentName},
                {"ownerScore", ownerScore},
                {"opponentScore", opponentScore},
                {"ownerWon", result->HasOwnerWon},
                {"opponentWon", result->HasOpponentWon, As::Optional}});
  result->OwnerScore = int32_t(ownerScore);
  result->OpponentScore = int32_t(opponentScore);
}

void MessageProxy::Accept(IProxyMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageTeamRequestProxy::Accept(IProxyMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageTeamChallengeProxy::Accept(IProxyMessageVisitor& visitor) const {
  visitor.Visit(*this);
}

}  // namespace AshvarKradel::messaging
