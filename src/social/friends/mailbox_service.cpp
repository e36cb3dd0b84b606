#include "social/friends/mailbox_service.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::mailbox {

void MailboxService::OnInitialize() {
  zolvek::system::Register<IMailboxService>(this);
}

}  // namespace AshvarKradel::mailbox
