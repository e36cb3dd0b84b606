#include "social/clans/chat_service/clan_messages.hpp"

#include <algorithm>

#include "engine/base/unicode.hpp"

namespace AshvarKradel::Networking::sfs2x {

using namespace messaging;

static bool HasText(const MessageProxy& proxy) {
  return proxy.GetMessageText() && !proxy.GetMessageText()->Text.empty();
}

MessageProxies ClanMessages::Messages() const {
  MessageProxies messages;
  for (const Entry& entry : _entries) messages.push_back(entry.proxy);
  return messages;
}

void ClanMessages::SetMaxMessageSizeTo(int32_t newMaxMessage) {
  _maxMessageCount = size_t(std::max(newMaxMessage, 0));
  Clear();
}

// ---- adding

void ClanMessages::AddMessages(MessageProxies messagesProxy) {
  std::erase(messagesProxy, nullptr);
  std::ranges::stable_sort(messagesProxy, {},
                           [](auto& proxy) { return proxy->Message ? proxy->Message->Date : INT64_MAX; });
  for (auto& proxy : messagesProxy) Add(proxy);
}

void ClanMessages::Add(const std::shared_ptr<MessageProxy>& proxy) {
  if (_maxMessageCount == 0) return;
  if (_entries.size() == _maxMessageCount) _entries.erase(_entries.begin());
  _entries.push_back({proxy});
  proxy->Accept(*this);
  if (HasText(*proxy) && !MergeLastTwo()) _entries.back().texts = {proxy->Id()};
}

void ClanMessages::Visit(const MessageTeamRequestProxy& proxy) {
  if (auto* request = proxy.GetMessageTeamRequest())
    NumberNewest(&Entry::teamRequestId, request->TeamRequestID);
}

void ClanMessages::Visit(const MessageTeamChallengeProxy& proxy) {
  NumberNewest(&Entry::challengeOwnerId, proxy.OwnerId);
}

void ClanMessages::NumberNewest(Number number, int32_t id) {
  if (auto older = Find(number, id); older != _entries.end()) (*older).*number = {};
  _entries.back().*number = id;
}

// The bubble goes by the id of its newest text.
bool ClanMessages::MergeLastTwo() {
  if (_entries.size() < 2) return false;
  Entry& last = _entries.end()[-2];
  MessageProxy &bubble = *last.proxy, &newest = *_entries.back().proxy;
  if (!HasText(bubble) || bubble.SenderId() < 0 || bubble.SenderId() != newest.SenderId()) return false;
  MessageText &all = *bubble.GetMessageText(), &added = *newest.GetMessageText();
  if (last.texts.size() >= MAX_MERGED_MESSAGES ||
      engine::ToUtf16(all.Text + added.Text).size() >= MAX_MESSAGE_SIZE)
    return false;

  all.Text += "\n" + added.Text;
  all.id = newest.Id();
  bubble.Signature = newest.Signature;
  last.texts.push_back(newest.Id());
  _entries.pop_back();
  return true;
}

// ---- changing

std::vector<ClanMessages::Entry>::iterator ClanMessages::Find(Number number, int32_t id) {
  return std::ranges::find(_entries, std::optional(id), number);
}

void ClanMessages::RemoveTeamRequestWithId(int32_t messageTeamRequestID) {
  auto request = Find(&Entry::teamRequestId, messageTeamRequestID);
  if (request != _entries.end()) _entries.erase(request);
}

void ClanMessages::RemoveChallengeWithOwnerId(int32_t ownerPlayerID) {
  auto challenge = Find(&Entry::challengeOwnerId, ownerPlayerID);
  if (challenge != _entries.end()) _entries.erase(challenge);
}

void ClanMessages::UpdateTeamRequest(const std::shared_ptr<MessageTeamRequestProxy>& newMessageTeamRequest) {
  auto* request = newMessageTeamRequest->GetMessageTeamRequest();
  if (!request) return;
  auto old = Find(&Entry::teamRequestId, request->TeamRequestID);
  if (old != _entries.end()) old->proxy = newMessageTeamRequest;
}

// ---- asking

bool ClanMessages::HasMessage(const MessageProxy& lastMessage) const {
  return std::ranges::any_of(
      _entries, [&](const Entry& entry) { return std::ranges::count(entry.texts, lastMessage.Id()) > 0; });
}

bool ClanMessages::HasChallengeCreatedByPlayer(int32_t playerId) const {
  return std::ranges::count(_entries, std::optional(playerId), &Entry::challengeOwnerId) > 0;
}

bool ClanMessages::MarkChallengesAsSeen() {
  bool hasNew = false;
  for (Entry& entry : _entries)
    if (entry.challengeOwnerId && !std::exchange(entry.isSeenChallenge, true)) hasNew = true;
  return hasNew;
}

ClanMessages::MessagesID ClanMessages::Entry::Ids() const {
  if (isSeenChallenge) return {};
  return texts.empty() ? MessagesID{proxy->Id()} : texts;
}

// 0 is the id of challenges, and what is seen by one who has seen nothing.
int32_t ClanMessages::CountMessagesAfterMessageId(int32_t lastMessageIDSeen) const {
  int32_t count = 0;
  for (const Entry& entry : _entries)
    for (int32_t id : entry.Ids()) count = id != 0 && id == lastMessageIDSeen ? 0 : count + 1;
  return count;
}

int32_t ClanMessages::GetTotalMessageCount() const {
  return CountMessagesAfterMessageId(0);
}

int32_t ClanMessages::GetLatestMessageIdUpTo(int32_t messageId) const {
  int32_t latest = 0;
  for (const Entry& entry : _entries)
    for (int32_t id : entry.Ids())
      if (id <= messageId) latest = std::max(latest, id);
  return latest;
}

}  // namespace AshvarKradel::Networking::sfs2x
