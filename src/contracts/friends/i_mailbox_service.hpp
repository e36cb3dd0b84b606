#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/date.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Contents {
struct Entry;
}

namespace AshvarKradel::mailbox {

struct Mail;

struct MailAttachmentEntry {
  std::weak_ptr<Mail> AssociatedMail;
  int32_t AssociatedMailId = 0;
  std::shared_ptr<Contents::Entry> Entry;
};

struct Mail {
  int32_t Id = 0;
  std::string Sender;  // empty unless it is the game itself
  std::string Title, Body;
  engine::DateTime SentDate;
  bool IsRead = false;
  std::vector<MailAttachmentEntry> Attachments;
  engine::Event<> OnMailHaveBeenRead;

  void AddAttachments(std::vector<MailAttachmentEntry> attachments) { Attachments = std::move(attachments); }
  bool HasAttachments() const { return !Attachments.empty(); }
  void MarkAsRead() {
    IsRead = true;
    OnMailHaveBeenRead();
  }
  void MarkAsUnread() { IsRead = false; }
};

// Mails to the player. What is attached to one arrives as a content pack when the player opens it.
struct IMailboxService {
  virtual ~IMailboxService() = default;
  virtual engine::Event<>& OnMailsReloaded() = 0;
  virtual engine::Event<>& OnAttachmentClaim() = 0;
  virtual engine::Event<>& OnMailRead() = 0;

  virtual const std::vector<std::shared_ptr<Mail>>& Mails() const = 0;
  virtual int GetUnreadMessageCount() const = 0;
  virtual void RefreshMails() = 0;
  virtual void OpenMail(
      std::shared_ptr<Mail> mail) = 0;  // read at once; unread again when the server refuses
};

}  // namespace AshvarKradel::mailbox
