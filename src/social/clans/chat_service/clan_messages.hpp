#pragma once
#include <optional>

#include "social/clans/chat_service/message_proxy.hpp"

namespace AshvarKradel::Networking::sfs2x {

// The chat as it is shown: the latest entries, oldest first, where short texts that one player sends in a row
// share a bubble.
class ClanMessages : private messaging::IProxyMessageVisitor {
 public:
  static constexpr size_t MAX_MESSAGE_SIZE = 200;  // two texts merge while they are shorter together
  static constexpr size_t MAX_MERGED_MESSAGES = 4;

  messaging::MessageProxies Messages() const;
  void SetMaxMessageSizeTo(int32_t newMaxMessage);  // in bubbles; until then it keeps nothing
  void Clear() { _entries.clear(); }

  void AddMessages(messaging::MessageProxies messagesProxy);  // by their dates, behind those that it holds
  void UpdateTeamRequest(const std::shared_ptr<messaging::MessageTeamRequestProxy>& newMessageTeamRequest);
  void RemoveTeamRequestWithId(int32_t messageTeamRequestID);
  void RemoveChallengeWithOwnerId(int32_t ownerPlayerID);

  bool HasMessage(const messaging::MessageProxy& lastMessage) const;  // only texts are recognised
  bool HasChallengeCreatedByPlayer(int32_t playerId) const;
  bool MarkChallengesAsSeen();  // they have no id to go by; false when there was no new one
  // Merged texts count one by one. After an id that isn't here, all count, but for challenges that were seen.
  int32_t CountMessagesAfterMessageId(int32_t lastMessageIDSeen) const;
  int32_t GetTotalMessageCount() const;
  int32_t GetLatestMessageIdUpTo(int32_t messageId) const;  // 0: all that are here are newer

 private:
  using MessagesID = std::vector<int32_t>;
  struct Entry {
    std::shared_ptr<messaging::MessageProxy> proxy;
    MessagesID texts;  // those in its bubble, oldest first; none in what has no text
    // By these a request and a challenge are found. A newer one with the same number takes it over.
    std::optional<int32_t> teamRequestId, challengeOwnerId;
    bool isSeenChallenge = false;

    MessagesID Ids() const;
  };
  using Number = std::optional<int32_t> Entry::*;

  void Visit(const messaging::MessageProxy&) override {}
  void Visit(const messaging::MessageTeamRequestProxy& proxy) override;
  void Visit(const messaging::MessageTeamChallengeProxy& proxy) override;

  void Add(const std::shared_ptr<messaging::MessageProxy>& proxy);
  bool MergeLastTwo();
  void NumberNewest(Number number, int32_t id);
  std::vector<Entry>::iterator Find(Number number, int32_t id);

  std::vector<Entry> _entries;
  size_t _maxMessageCount = 0;
};

}  // namespace AshvarKradel::Networking::sfs2x
