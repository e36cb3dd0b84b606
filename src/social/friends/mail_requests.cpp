#include "social/friends/mail_requests.hpp"

#include "contracts/shop/entry.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::mailbox {

static MailAttachmentEntry ReadAttachment(const std::shared_ptr<Mail>& mail,
                                          const engine::ValueTable& table) {
  MailAttachmentEntry attachment{.AssociatedMail = mail,
                                 .Entry = Contents::EntryGenerator::FromHashtable(table)};
  ReadFields(table, {{"id_message", attachment.AssociatedMailId}});
  return attachment;
}

static std::shared_ptr<Mail> ReadMail(const engine::ValueTable& table) {
  auto mail = std::make_shared<Mail>();
  ReadFields(table,
             {{"id", mail->Id}, {"title", mail->Title}, {"full_text", mail->Body}, {"opened", mail->IsRead}});
  ReadStrictly(table, {{"date", mail->SentDate}});
  if (table["source_type"] == engine::Value("SYSTEM")) mail->Sender = "Ashvar Kradel";
  if (table["attachements"].IsList())
    for (const engine::Value& attachment : table["attachements"].AsList())
      mail->Attachments.push_back(ReadAttachment(mail, attachment.AsTable()));
  return mail;
}

MailboxRefreshResponse::MailboxRefreshResponse(const engine::ValueTable& table) {
  if (!table["messages"].IsList()) return;
  for (const engine::Value& message : table["messages"].AsList())
    if (!message.IsNone()) Mails.push_back(ReadMail(message.AsTable()));
}

}  // namespace AshvarKradel::mailbox
