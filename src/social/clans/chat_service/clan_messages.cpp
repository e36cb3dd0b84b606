#include "social/clans/chat_service/clan_messages.hpp"

#include <algorithm>

#include "engine/base/unicode.hpp"

namespace AshvarKradel::Networking::sfs2x {

using namespace messaging;

static bool HasText(const MessageProxy& proxy) {
  return proxy.GetMessageText() && !proxy.GetMessageText()->Text.empty();
}

void ClanMessages::SetMaxMessageSizeTo(int32_t newMaxMessage) {
  _maxMessageCount = size_t(std::max(newMaxMessage, 0));
  Clear();
}

void ClanMessages::Clear() {
  _messages.clear();
  _messageTeamRequestsByTeamRequestId.clear();
  _messageChallengeByOwnerId.clear();
  _textsOfBubbles.clear();
  _seenChallenges.clear();
}

// ---- adding

void ClanMessages::AddMessages(MessageProxies messagesProxy) {
  std::erase(messagesProxy, nullptr);
  std::ranges::stable_sort(messagesProxy, {},
                           [](auto& proxy) { return proxy->Message ? proxy->Message->Date : INT64_MAX; });
  for (auto& proxy : messagesProxy) Add(proxy);
}

void ClanMessages::Add(const std::shared_ptr<MessageProxy>& proxy) {
  _messages.push_back(proxy);
  proxy->Accept(*this);
  if (_messages.size() > _maxMessageCount) Remove(_messages.front().get());
  if (!_messages.empty() && HasText(*proxy) && !MergeLastTwo()) _textsOfBubbles[proxy.get()] = {proxy->Id()};
}

void ClanMessages::Visit(const MessageTeamRequestProxy& proxy) {
  if (auto* request = proxy.GetMessageTeamRequest())
    _messageTeamRequestsByTeamRequestId[request->TeamRequestID] = &proxy;
}

void ClanMessages::Visit(const MessageTeamChallengeProxy& proxy) {
  _messageChallengeByOwnerId[proxy.OwnerId] = &proxy;
}

// The bubble goes by the id of its newest text.
bool ClanMessages::MergeLastTwo() {
  if (_messages.size() < 2) return false;
  MessageProxy &bubble = *_messages.end()[-2], &newest = *_messages.back();
  if (!HasText(bubble) || bubble.SenderId() < 0 || bubble.SenderId() != newest.SenderId()) return false;
  MessageText &all = *bubble.GetMessageText(), &added = *newest.GetMessageText();
  MessagesID& ids = _textsOfBubbles[&bubble];
  if (ids.size() >= MAX_MERGED_MESSAGES || engine::ToUtf16(all.Text + added.Text).size() >= MAX_MESSAGE_SIZE)
    return false;

  all.Text += "\n" + added.Text;
  all.id = newest.Id();
  bubble.Signature = newest.Signature;
  ids.push_back(newest.Id());
  Remove(&newest);
  return true;
}

// ---- changing

void ClanMessages::Remove(Entry entry) {
  auto isIt = [&](auto& pair) { return pair.second == entry; };
  std::erase_if(_messageTeamRequestsByTeamRequestId, isIt);
  std::erase_if(_messageChallengeByOwnerId, isIt);
  _textsOfBubbles.erase(entry);
  _seenChallenges.erase(entry);
  std::erase_if(_messages, [&](auto& proxy) { return proxy.get() == entry; });
}

void ClanMessages::RemoveTeamRequestWithId(int32_t messageTeamRequestID) {
  if (auto held = _messageTeamRequestsByTeamRequestId.extract(messageTeamRequestID)) Remove(held.mapped());
}

void ClanMessages::RemoveChallengeWithOwnerId(int32_t ownerPlayerID) {
  if (auto held = _messageChallengeByOwnerId.extract(ownerPlayerID)) Remove(held.mapped());
}

void ClanMessages::UpdateTeamRequest(const std::shared_ptr<MessageTeamRequestProxy>& newMessageTeamRequest) {
  auto* request = newMessageTeamRequest->GetMessageTeamRequest();
  if (!request || !_messageTeamRequestsByTeamRequestId.contains(request->TeamRequestID)) return;
  Entry old =
      std::exchange(_messageTeamRequestsByTeamRequestId[request->TeamRequestID], newMessageTeamRequest.get());
  for (auto& proxy : _messages)
    if (proxy.get() == old) proxy = newMessageTeamRequest;
}

// ---- asking

bool ClanMessages::HasMessage(const MessageProxy& lastMessage) const {
  return std::ranges::any_of(
      _textsOfBubbles, [&](auto& bubble) { return std::ranges::count(bubble.second, lastMessage.Id()); });
}

bool ClanMessages::HasChallengeCreatedByPlayer(int32_t playerId) const {
  return _messageChallengeByOwnerId.contains(playerId);
}

bool ClanMessages::MarkChallengesAsSeen() {
  const size_t before = _seenChallenges.size();
  for (auto& [owner, challenge] : _messageChallengeByOwnerId) _seenChallenges.insert(challenge);
  return _seenChallenges.size() > before;
}

ClanMessages::MessagesID ClanMessages::IdsOf(const MessageProxy& entry) const {
  if (_seenChallenges.contains(&entry)) return {};
  auto texts = _textsOfBubbles.find(&entry);
  return texts == _textsOfBubbles.end() ? MessagesID{entry.Id()} : texts->second;
}

// 0 is the id of challenges, and what is seen by one who has seen nothing.
int32_t ClanMessages::CountMessagesAfterMessageId(int32_t lastMessageIDSeen) const {
  int32_t count = 0;
  for (auto& entry : _messages)
    for (int32_t id : IdsOf(*entry)) count = id != 0 && id == lastMessageIDSeen ? 0 : count + 1;
  return count;
}

int32_t ClanMessages::GetTotalMessageCount() const {
  return CountMessagesAfterMessageId(0);
}

int32_t ClanMessages::GetLatestMessageIdUpTo(int32_t messageId) const {
  int32_t latest = 0;
  for (auto& entry : _messages)
    for (int32_t id : IdsOf(*entry))
      if (id <= messageId) latest = std::max(latest, id);
  return latest;
}

}  // namespace AshvarKradel::Networking::sfs2x
