#pragma once
#include <optional>

#include "engine/routine/event.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/uevent.hpp"

namespace VEXL {

enum class UMessageType { Message, Alert, Warning, Query, Error, Dialog, Splash };
using UMessageEvent = engine::Event<const UEvent&>;

class UMessageButton : public engine::Object {
 public:
  using OnButton = engine::Callback<const engine::Value&>;
  UMessageButton() = default;
  UMessageButton(std::string buttonLabel, OnButton callbackFunction, engine::Value callbackValue);
  UMessageButton(std::string buttonLabel, UCommand ucommand);

  std::string label;
  std::optional<UCommand> command;
  OnButton callback;
  engine::Value value;
  UMessageEvent onEvent;

  void Click();  // the command, the callback, then the event
  void Realise() { Click(); }
  std::string ToString() const;
};

class UMessage : public engine::Object {
 public:
  using ButtonList = std::vector<std::shared_ptr<UMessageButton>>;

  std::string text;
  UMessageType messageType = UMessageType::Alert;
  UMessageEvent onEvent;  // its buttons' events

  const ButtonList& Buttons() const { return _buttons; }
  void SetButtons(ButtonList buttons);
  std::string ToString() const;

 private:
  void OnChildEvent(const UEvent& event) { onEvent({event.eventType, event.sender, this, event.value}); }
  ButtonList _buttons;
};

struct UDialogMessage {
  std::shared_ptr<UMessage> _msg;
  bool _showed = false;
  float _showTime = 5;

  void Show(std::shared_ptr<UMessage> umsg) {
    _msg = std::move(umsg);
    _showed = true;
  }
};

}  // namespace VEXL
