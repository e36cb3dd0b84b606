#pragma once
#include "contracts/clans/clan.hpp"
#include "contracts/clans/i_chat_clan_service.hpp"
#include "social/clans/chat_service/message.hpp"

namespace AshvarKradel::messaging {

struct IProxyMessageVisitor;

// One entry of the chat: a message and its signature. Either may be missing.
class MessageProxy {
 public:
  virtual ~MessageProxy() = default;
  // Null where the kind is unknown.
  static std::shared_ptr<MessageProxy> UnserializeGenericFromSFS(const engine::ValueTable& serialized);
  static MessageProxies UnserializeGenericListFromSFS(const engine::Value& list);
  virtual void UnserializeFromSFS(const engine::ValueTable& serialized);
  virtual void Accept(IProxyMessageVisitor& visitor) const;

  int32_t Id() const { return Signature ? Signature->GetID() : 0; }  // by which the chat knows it
  int32_t SenderId() const;                                          // -1: no player
  MessageText* GetMessageText() const { return dynamic_cast<MessageText*>(Message.get()); }

  std::shared_ptr<messaging::Message> Message;
  std::shared_ptr<MessageSignature> Signature;
  int32_t Score = 0;
  std::string TeamRank;
};

class MessageTextProxy : public MessageProxy {};

class MessageTeamInvitationProxy : public MessageProxy {
 public:
  void Unserialize(const engine::ValueTable& serialized);  // which the chat's server doesn't send
  MessageTeamInvitation* GetMessageTeamInvitation() const {
    return dynamic_cast<MessageTeamInvitation*>(Message.get());
  }

  std::optional<clan::TeamInvitation> TeamInvitation;
};

class MessageSimpleTextProxy : public MessageProxy {
 public:
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;

  std::string Owner, Text;
  int32_t Time = 0;
};

class MessageTeamRequestProxy : public MessageProxy {
 public:
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(IProxyMessageVisitor& visitor) const override;
  MessageTeamRequest* GetMessageTeamRequest() const {
    return dynamic_cast<MessageTeamRequest*>(Message.get());
  }

  std::optional<clan::ClanRequest> TeamRequest;
};

// It makes up the message and the signature that don't come with it.
class MessageTeamChallengeProxy : public MessageProxy {
 public:
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
  void Accept(IProxyMessageVisitor& visitor) const override;

  int32_t OwnerId = 0;
};

class MessageTeamChallengeResultProxy : public MessageProxy {
 public:
  void UnserializeFromSFS(const engine::ValueTable& serialized) override;
};

struct IProxyMessageVisitor {
  virtual ~IProxyMessageVisitor() = default;
  virtual void Visit(const MessageProxy& proxy) = 0;
  virtual void Visit(const MessageTeamRequestProxy& proxy) = 0;
  virtual void Visit(const MessageTeamChallengeProxy& proxy) = 0;
};

}  // namespace AshvarKradel::messaging
