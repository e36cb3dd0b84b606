#include "social/clans/page/message_amount_notifier.hpp"

#include "contracts/menu/footer.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/show.hpp"

void MessageAmountNotifier::OnFirstFrame() {
  _chatService->OnUpdateLastMessageSeen.Add(this, &MessageAmountNotifier::Count);
  _chatService->OnChatMessagesLoaded.Add(this, &MessageAmountNotifier::Count);
  Count();
}

void MessageAmountNotifier::Count() {
  using namespace zolvek::ui::controller;
  auto& tab = zolvek::ui::Parameter<FooterPageServerScenesData>().FooterButtons[size_t(MenuPages::CLAN)];
  tab.NotificationAmount = _chatService->GetUnreadMessageAmount();
  zolvek::system::Get<zolvek::system::MessageHub>()->Publish(FooterButtonsChangedMessage());
}
