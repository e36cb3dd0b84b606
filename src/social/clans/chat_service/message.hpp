#pragma once
#include <memory>
#include <optional>
#include <string>

#include "networking/vexl/managers/persistent_object.hpp"

// What is said or has happened in a clan's chat, and who signs it. On the wire a record names its class, and
// each class that it derives from has a table of its own name. All readers throw on what they can't read.
namespace AshvarKradel::messaging {

using Networking::gateway::vexl::SFSPersistentObject;
struct IMessageVisitor;
struct ISignatureVisitor;

const engine::ValueTable& LevelOf(const engine::ValueTable& record, const std::string& className);

struct Message : SFSPersistentObject {
  int32_t MailboxRecepterID = 0;
  int32_t Date = 0;  // in Unix seconds

  static std::shared_ptr<Message> UnserializeGenericFromSFS(const engine::ValueTable& serialized);
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  virtual void Accept(IMessageVisitor& visitor) const;
  virtual const char* ClassName() const { return "Message"; }
};

struct MessageText : Message {
  std::string Text;

  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(IMessageVisitor& visitor) const override;
};

enum class StateClanRequest { UNKNOWN = 0, WAITING = 1, ACCEPTED = 2, REJECTED = 3 };

struct ConverterStateClanRequest {
  static StateClanRequest FromString(std::string_view stateAsString);
};

// Somebody asks to join.
struct MessageTeamRequest : Message {
  int32_t TeamRequestID = 0;
  std::optional<std::string> ActorMemberName;  // who has answered
  StateClanRequest State = StateClanRequest::UNKNOWN;
  std::string Text;

  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(IMessageVisitor& visitor) const override;
};

struct MessageTeamInvitation : Message {
  int32_t TeamInvitationID = 0;
  std::string State;  // "waiting", "accepted" or "rejected"; the chat's server sends none

  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  const char* ClassName() const override { return "MessageTeamInvitation"; }
};

// This one and the next are filled by their proxies.
struct MessageTeamChallenge : Message {
  std::string Text;

  void Accept(IMessageVisitor& visitor) const override;
};

struct MessageTeamChallengeResult : Message {
  std::string OwnerName, OpponentName;
  int32_t OwnerScore = 0, OpponentScore = 0;
  bool HasOwnerWon = false, HasOpponentWon = false;

  bool IsDraw() const { return !HasOwnerWon && !HasOpponentWon; }
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(IMessageVisitor& visitor) const override;
};

struct IMessageVisitor {
  virtual ~IMessageVisitor() = default;
  virtual void Visit(const Message& message) = 0;
  virtual void Visit(const MessageText& message) = 0;
  virtual void Visit(const MessageTeamRequest& message) = 0;
  virtual void Visit(const MessageTeamChallenge& message) = 0;
  virtual void Visit(const MessageTeamChallengeResult& message) = 0;
};

struct MessageSignature : SFSPersistentObject {
  static std::shared_ptr<MessageSignature> UnserializeGenericFromSFS(const engine::ValueTable& serialized);
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  virtual void Accept(ISignatureVisitor& visitor) const;
};

struct MessageSignaturePlayer : MessageSignature {
  int32_t PlayerID = 0;
  std::string PlayerName;

  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(ISignatureVisitor& visitor) const override;
};

struct MessageSignaturePlayerWithTeam : MessageSignaturePlayer {
  int32_t TeamID = 0;
  std::string TeamName;

  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
};

struct ISignatureVisitor {
  virtual ~ISignatureVisitor() = default;
  virtual void Visit(const MessageSignature& signature) = 0;
  virtual void Visit(const MessageSignaturePlayer& signature) = 0;
};

}  // namespace AshvarKradel::messaging
