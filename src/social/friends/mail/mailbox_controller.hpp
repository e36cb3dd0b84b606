#pragma once
#include "engine/names.hpp"
#include "social/friends/mail/mailbox_ui.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller::mailbox {

class MailOverview;

// A mail is read once it is looked at; one with attachments, once they are claimed.
class MailboxController : public ui::controller::UIController<MailboxController, MailboxUI> {
 public:
  engine::Ref<engine::SceneObject> _page;  // set in the scene

  void BuildUi() override;
  void Open() override;

  void OpenMail(const SharedMail& mail);
  void ClaimAttachmentFromMail(const SharedMail& mail);

 private:
  void AddLinks() override;

  Uses<AshvarKradel::mailbox::IMailboxService> _mailboxService;
  engine::Ref<MailOverview> _mailOverview;  // made for the first mail
};

void BuildMailboxScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller::mailbox
