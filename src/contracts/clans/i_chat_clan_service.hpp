#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/routine/event.hpp"

namespace AshvarKradel::messaging {
class MessageProxy;
using MessageProxies = std::vector<std::shared_ptr<MessageProxy>>;
}  // namespace AshvarKradel::messaging

namespace AshvarKradel::Networking::sfs2x {

// The chat of the player's clan, and the challenges between its members.
struct IChatClanService {
  virtual ~IChatClanService() = default;

  engine::Event<> OnChatMessagesLoaded;  // they have changed
  engine::Event<> OnUpdateLastMessageSeen;
  engine::Event<> OnRequestSucceed, OnRequestFailed;  // they don't say which one
  engine::Event<> OnPreparingChallenge, OnChallengeReadyToStart;
  engine::Event<> OnPlayerChallengeRemoved;

  virtual bool IsConnected() const = 0;
  virtual messaging::MessageProxies AllChatMessages() const = 0;  // oldest first
  virtual bool IsWaitingForAChallenger() const = 0;
  virtual void SendMessageTextToClan(const std::string& message) = 0;  // it comes back as everybody's does
  virtual std::string LostWords() const = 0;  // said by the player, but not in the chat

  // Requests. Each one succeeds or fails within seconds; without a connection, before it returns.
  virtual void AcceptClanRequest(int32_t clanRequestID) = 0;
  virtual void RejectClanRequest(int32_t clanRequestID) = 0;
  virtual void CreateChallenge(const std::string& challengeMessage) = 0;
  virtual void CancelChallenge() = 0;
  virtual void AcceptChallenge(int32_t otherPlayerId) = 0;

  // A message goes by the id of its signature. Open challenges are seen with any, also with 0.
  virtual void MarkSeenMessagesUntilMessageId(int32_t messageId) = 0;
  virtual int32_t GetLastMessageIDSeen() const = 0;
  virtual int32_t GetUnreadMessageAmount() const = 0;
};

}  // namespace AshvarKradel::Networking::sfs2x
