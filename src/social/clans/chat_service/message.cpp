#include "social/clans/chat_service/message.hpp"

#include <stdexcept>

#include "networking/http/fields.hpp"
#include "social/clans/chat_service/kinds.hpp"

namespace AshvarKradel::messaging {

using engine::ValueTable;

const ValueTable& LevelOf(const ValueTable& record, const std::string& className) {
  if (!record.Has(className)) throw std::invalid_argument("given object is not a " + className + " object");
  return record[className].AsTable();
}

template <class Base>
static std::shared_ptr<Base> ReadKnown(const Kinds<Base>& kinds, const ValueTable& serialized) {
  if (auto record = kinds.Read(serialized)) return record;
  throw std::invalid_argument("Missing class : " + serialized["className"].AsText());
}

// ---- messages

std::shared_ptr<Message> Message::UnserializeGenericFromSFS(const ValueTable& serialized) {
  using All = Kinds<Message>;
  static const All kinds{{{"Message", All::Make<Message>},
                          {"MessageText", All::Make<MessageText>},
                          {"MessageTeamRequest", All::Make<MessageTeamRequest>},
                          {"MessageTeamInvitation", All::Make<MessageTeamInvitation>},
                          {"MessageTeamChallenge", All::Make<MessageTeamChallenge>},
                          {"MessageTeamChallengeResult", All::Make<MessageTeamChallengeResult>}}};
  return ReadKnown(kinds, serialized);
}

void Message::UnserializeFromSFS(const ValueTable& serialized) {
  SFSPersistentObject::UnserializeFromSFS(serialized);
  ReadStrictly(LevelOf(serialized, "Message"), {{"mailbox_recepter_id", MailboxRecepterID}, {"date", Date}});
}

void MessageText::UnserializeFromSFS(const ValueTable& serialized) {
  ReadStrictly(LevelOf(serialized, "MessageText"), {{"text", Text}});
  Message::UnserializeFromSFS(serialized);
}

StateClanRequest ConverterStateClanRequest::FromString(std::string_view stateAsString) {
  if (stateAsString == "waiting") return StateClanRequest::WAITING;
  if (stateAsString == "accepted") return StateClanRequest::ACCEPTED;
  return stateAsString == "rejected" ? StateClanRequest::REJECTED : StateClanRequest::UNKNOWN;
}

void MessageTeamRequest::UnserializeFromSFS(const ValueTable& serialized) {
  std::string state;
  ReadStrictly(LevelOf(serialized, "MessageTeamRequest"),
               {{"team_request_id", TeamRequestID},
                {"actor_member_name", ActorMemberName, As::Optional},
                {"state", state},
                {"message", Text}});
  State = ConverterStateClanRequest::FromString(state);
  Message::UnserializeFromSFS(serialized);
}

void MessageTeamInvitation::UnserializeFromSFS(const ValueTable& serialized) {
  ReadStrictly(LevelOf(serialized, "MessageTeamInvitation"), {{"team_invitation_id", TeamInvitationID}});
  Message::UnserializeFromSFS(serialized);
}

void MessageTeamChallengeResult::UnserializeFromSFS(const ValueTable& serialized) {
  LevelOf(serialized, "MessageTeamChallengeResult");
  Message::UnserializeFromSFS(serialized);
}

void Message::Accept(IMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageText::Accept(IMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageTeamRequest::Accept(IMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageTeamChallenge::Accept(IMessageVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageTeamChallengeResult::Accept(IMessageVisitor& visitor) const {
  visitor.Visit(*this);
}

// ---- signatures

std::shared_ptr<MessageSignature> MessageSignature::UnserializeGenericFromSFS(const ValueTable& serialized) {
  using All = Kinds<MessageSignature>;
  static const All kinds{{{"MessageSignature", All::Make<MessageSignature>},
                          {"MessageSignaturePlayer", All::Make<MessageSignaturePlayer>},
                          {"MessageSignaturePlayerWithTeam", All::Make<MessageSignaturePlayerWithTeam>}}};
  return ReadKnown(kinds, serialized);
}

void MessageSignature::UnserializeFromSFS(const ValueTable& serialized) {
  LevelOf(serialized, "MessageSignature");
  SFSPersistentObject::UnserializeFromSFS(serialized);
}

void MessageSignaturePlayer::UnserializeFromSFS(const ValueTable& serialized) {
  ReadStrictly(LevelOf(serialized, "MessageSignaturePlayer"),
               {{"player_id", PlayerID}, {"player_name", PlayerName}});
  MessageSignature::UnserializeFromSFS(serialized);
}

void MessageSignaturePlayerWithTeam::UnserializeFromSFS(const ValueTable& serialized) {
  ReadStrictly(LevelOf(serialized, "MessageSignaturePlayerWithTeam"),
               {{"team_id", TeamID}, {"team_name", TeamName}});
  MessageSignaturePlayer::UnserializeFromSFS(serialized);
}

void MessageSignature::Accept(ISignatureVisitor& visitor) const {
  visitor.Visit(*this);
}
void MessageSignaturePlayer::Accept(ISignatureVisitor& visitor) const {
  visitor.Visit(*this);
}

}  // namespace AshvarKradel::messaging
