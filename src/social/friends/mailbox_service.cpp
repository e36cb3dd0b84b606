#include "social/friends/mailbox_service.hpp"

#include <algorithm>

#include "networking/operation/waitable_operation.hpp"
#include "social/friends/mail_requests.hpp"

namespace AshvarKradel::mailbox {

int MailboxService::GetUnreadMessageCount() const {
  return int(std::ranges::count(_mails, false, &Mail::IsRead));
}

void MailboxService::RefreshMails() {
  auto request = std::make_shared<MailboxRefreshRequest>();
  StartRoutine(operation::SendThen(Gateway(), request, [this, request] {
    if (!request->Response().Success) return;
    _mails = request->Response().Data->Mails;
    _onMailsReloaded();
  }));
}

// The page may still show a mail of the list before.
void MailboxService::SetListedAsRead(int32_t id, bool isRead) {
  for (auto& mail : _mails)
    if (mail->Id == id) mail->IsRead = isRead;
}

void MailboxService::OpenMail(std::shared_ptr<Mail> mail) {
  mail->MarkAsRead();
  SetListedAsRead(mail->Id, true);
  _onMailRead();
  auto request = std::make_shared<MailOpeningRequest>(mail->Id);
  StartRoutine(operation::SendThen(Gateway(), request, [this, request, mail] {
    if (!request->HasAnswer()) return;  // the list tells whether it was opened
    if (!request->Response().Success) {
      SetListedAsRead(mail->Id, false);
      return mail->MarkAsUnread();
    }
    if (mail->HasAttachments()) _onAttachmentClaim();
  }));
}

void MailboxService::ForgetPlayer() {
  StopRoutines();  // what is under way is the player's too
  _mails.clear();
}

}  // namespace AshvarKradel::mailbox
