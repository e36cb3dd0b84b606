#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::mailbox {

// Mails to the player; some bring rewards.
struct IMailboxService {
  virtual ~IMailboxService() = default;
  virtual engine::Event<>& OnAttachmentClaim() = 0;
};

class MailboxService : public engine::Component, public IService, public IMailboxService {
 public:
  engine::Event<>& OnAttachmentClaim() override { return _onAttachmentClaim; }

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}

 private:
  engine::Event<> _onAttachmentClaim;
};

}  // namespace AshvarKradel::mailbox
