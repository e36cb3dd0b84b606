#pragma once
#include <map>
#include <set>

#include "social/clans/chat_service/message_proxy.hpp"

namespace AshvarKradel::Networking::sfs2x {

// The chat as it is shown: the latest entries, oldest first, where short texts that one player sends in a row
// share a bubble.
class ClanMessages : private messaging::IProxyMessageVisitor {
 public:
  static constexpr size_t MAX_MESSAGE_SIZE = 200;  // two texts merge while they are shorter together
  static constexpr size_t MAX_MERGED_MESSAGES = 4;

  const messaging::MessageProxies& Messages() const { return _messages; }
  void SetMaxMessageSizeTo(int32_t newMaxMessage);  // in bubbles; until then it keeps nothing
  void Clear();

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
  using Entry = const messaging::MessageProxy*;
  using MessagesID = std::vector<int32_t>;  // of the texts in one bubble, oldest first

  void Visit(const messaging::MessageProxy&) override {}
  void Visit(const messaging::MessageTeamRequestProxy& proxy) override;
  void Visit(const messaging::MessageTeamChallengeProxy& proxy) override;

  void Add(const std::shared_ptr<messaging::MessageProxy>& proxy);
  bool MergeLastTwo();
  void Remove(Entry entry);
  MessagesID IdsOf(const messaging::MessageProxy& entry) const;

  messaging::MessageProxies _messages;
  size_t _maxMessageCount = 0;
  std::map<int32_t, Entry> _messageTeamRequestsByTeamRequestId, _messageChallengeByOwnerId;
  std::map<Entry, MessagesID> _textsOfBubbles;
  std::set<Entry> _seenChallenges;
};

}  // namespace AshvarKradel::Networking::sfs2x
