#pragma once
#include "contracts/friends/i_mailbox_service.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "social/friends/mail/mail_texts.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::controller::mailbox {
class MailboxController;
using SharedMail = std::shared_ptr<AshvarKradel::mailbox::Mail>;
}  // namespace zolvek::controller::mailbox

namespace zolvek::ui::mailbox {

using ::zolvek::controller::mailbox::SharedMail;

// One row. An unread mail is raised, and has a dot.
class MailDisplayer : public carousel::ACarouselElementDisplayer<SharedMail> {
 public:
  // set in the template
  engine::Ref<::zolvek::controller::mailbox::MailboxController> _controller;
  MailTexts _texts;
  engine::Ref<engine::SceneObject> _notReadYetObject;
  engine::Ref<engine::Shape> _background;

  void Replenish(const SharedMail& mail) override;
  void OpenMail();
  void DisplayAsRead() { DisplayAs(true); }

 private:
  void DisplayAs(bool isRead);

  SharedMail _mail;
};

}  // namespace zolvek::ui::mailbox

namespace zolvek::controller::mailbox {

using CarouselMailbox = ui::carousel::VerticalScrollCarousel<ui::mailbox::MailDisplayer, SharedMail>;

// The unread mails first, and of each kind the newest. New ones show at the next opening, or when there were
// none.
class MailboxUI : public ui::BaseCanvas {
 public:
  // set in the scene
  engine::Ref<CarouselMailbox> _mailbox;
  engine::Ref<engine::SceneObject> _noMailsUI;

  void SetMails(std::vector<SharedMail> mails);
  void Open() override;

 private:
  void ShowMails();

  std::vector<SharedMail> _mails;
};

void AddMailList(engine::Parent page, MailboxUI* view, MailboxController* controller);

}  // namespace zolvek::controller::mailbox
