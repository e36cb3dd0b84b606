#include "social/friends/mail/mailbox_ui.hpp"

#include "engine/controls/button.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "skin/symbols.hpp"
#include "social/friends/mail/mailbox_controller.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::ui::mailbox {

void MailDisplayer::Replenish(const SharedMail& mail) {
  if (_mail) _mail->OnMailHaveBeenRead.Remove(this, &MailDisplayer::DisplayAsRead);
  _mail = mail;
  if (!mail) return HideDisplayer();
  Owner()->SetName("mail " + std::to_string(mail->Id));
  _texts.Show(*mail);
  DisplayAs(mail->IsRead);
  mail->OnMailHaveBeenRead.Add(this, &MailDisplayer::DisplayAsRead);
}

void MailDisplayer::DisplayAs(bool isRead) {
  _notReadYetObject->SetActive(!isRead);
  _background->SetRecipe(isRead ? look::Row : look::Chosen);
}

void MailDisplayer::OpenMail() {
  _controller->OpenMail(_mail);
}

}  // namespace zolvek::ui::mailbox

namespace zolvek::controller::mailbox {

using ui::mailbox::MailDisplayer;

void MailboxUI::SetMails(std::vector<SharedMail> mails) {
  _mails = std::move(mails);
  std::ranges::sort(_mails, [](const SharedMail& a, const SharedMail& b) {
    return std::tie(a->IsRead, b->SentDate, b->Id) < std::tie(b->IsRead, a->SentDate, a->Id);
  });
  if (_noMailsUI->IsActiveInTree()) ShowMails();
}

void MailboxUI::Open() {
  BaseCanvas::Open();
  ShowMails();
}

void MailboxUI::ShowMails() {
  _noMailsUI->SetActive(_mails.empty());
  _mailbox->SetElementsToDisplay(_mails);
  _mailbox->SetupCarousel();
}

static MailDisplayer* BuildMailRow(engine::Parent list, MailboxController* controller) {
  using namespace palette;
  engine::Shape* face = skin::Surface(list, {32, 0, -32, 186}, look::Row);
  auto* row = engine::Add<MailDisplayer>(face);
  row->_controller = controller;
  row->_background = face;
  engine::Add<engine::Button>(face)->_clicked.Add(row, &MailDisplayer::OpenMail);

  skin::MakeIcon(face, {40, 53, 80, 80}, symbol::Mail);
  row->_notReadYetObject = skin::Surface(face, {104, 48, 30, 30}, look::CoralDisc)->Owner();
  row->_notReadYetObject->SetName("unread");
  row->_texts = {skin::Label(face, {164, 20, 480, 40}, {engine::Font::Bold, 28, kBrass}),
                 skin::Label(face, {164, 62, -32, 56}, type::Name),
                 skin::Label(face, {164, 122, -32, 42}, type::Second),
                 skin::Label(face, {660, 20, -32, 40}, type::Caption, {}, engine::Align::Right)};
  return row;
}

void AddMailList(engine::Parent page, MailboxUI* view, MailboxController* controller) {
  view->_mailbox = ui::carousel::MakeList<CarouselMailbox>(
      page, {0, 184}, [controller](engine::Parent list) { return BuildMailRow(list, controller); });
  view->_noMailsUI = skin::MakeEmptyNotice(page, {0, 820, 0, 240, engine::Middle}, symbol::Mail,
                                           {"_MAIL_NONE", "Aucun courrier pour l’instant"});
}

}  // namespace zolvek::controller::mailbox
