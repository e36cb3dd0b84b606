#pragma once
#include "contracts/friends/i_mailbox_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::mailbox {

class MailboxService : public Service<MailboxService, IMailboxService> {
 public:
  engine::Event<>& OnMailsReloaded() override { return _onMailsReloaded; }
  engine::Event<>& OnAttachmentClaim() override { return _onAttachmentClaim; }
  engine::Event<>& OnMailRead() override { return _onMailRead; }

  const std::vector<std::shared_ptr<Mail>>& Mails() const override { return _mails; }
  int GetUnreadMessageCount() const override;
  void RefreshMails() override;
  void OpenMail(std::shared_ptr<Mail> mail) override;

 private:
  void OnPlayerDataReceived(const Contents::GetDataResponseData&) override { RefreshMails(); }
  void OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData&) override { RefreshMails(); }
  void ForgetPlayer() override;
  void TakeOver(std::vector<std::shared_ptr<Mail>> mails);

  std::vector<std::shared_ptr<Mail>> _mails;
  engine::Event<> _onMailsReloaded, _onAttachmentClaim, _onMailRead;
};

}  // namespace AshvarKradel::mailbox
