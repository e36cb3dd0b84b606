#pragma once
#include <functional>
#include <map>

#include "engine/object/scene_object.hpp"
#include "engine/ui/immediate.hpp"
#include "inhouse/gui/umessage.hpp"

namespace VEXL {

// The window of one message. Its worker's routines show it, hide it and destroy it.
class UBaseMessageBox : public engine::Component {
 public:
  engine::Rect rect;  // from the top left, Y down
  int32_t msgId = 1001;
  std::string content;
  UMessageEvent onEvent;  // its message's events

  bool IsVisible() const { return visible; }
  void SetVisible(bool isVisible) { Change(visible, isVisible); }
  const std::shared_ptr<UMessage>& Message() const { return _message; }
  void SetMessage(std::shared_ptr<UMessage> message);
  virtual void DrawWindow(engine::ImmediateGui& gui, engine::Rect room);

 private:
  void OnMessageEvent(const UEvent& event) { onEvent({event.eventType, event.sender, this, event.value}); }

  bool visible = false;
  std::shared_ptr<UMessage> _message;
};

// How the messages of one type come and go.
struct UMessageWorker {
  using MessageGuiEvent = std::function<engine::Routine(engine::Ref<UBaseMessageBox>)>;
  engine::Rect rect;
  MessageGuiEvent shower, showed, hider;  // as a window opens; when it is to stay; when it is to close
  std::function<UBaseMessageBox*(engine::SceneObject*)> component = [](engine::SceneObject* object) {
    return object->Add<UBaseMessageBox>();
  };
};

// Opens a window for each message that is shown, at once. A type without a worker throws.
class UBaseMessageGui : public engine::ImmediatePanel {
 public:
  int32_t startMessageGuiId = 1000;  // set in the scene

  void AddWorker(UMessageType messageType, UMessageWorker worker);  // throws when the type has one
  void OnMessage(std::shared_ptr<UMessage> inmsg);
  void Showed(UBaseMessageBox* uMessageBox);  // a second later it closes, unless the player is at its buttons
  void Hide(UBaseMessageBox* uMessageBox);

  void OnFirstFrame() override;
  void OnGui(engine::ImmediateGui& gui) override;
  void OnPress(const engine::PointerEvent& event) override;

 private:
  void OnButtonClick(const UEvent& uEvent);
  void OnTouched(engine::SceneObject*) { _pointer.reset(); }
  engine::Routine KeepOrHide(engine::Ref<UBaseMessageBox> box);
  const UMessageWorker& WorkerOf(const UBaseMessageBox& box) const;

  std::map<UMessageType, UMessageWorker> workers;
  std::vector<engine::Ref<UBaseMessageBox>> _msgs;
  int32_t _msgId = 1000;
  std::optional<engine::Vector2> _pointer;  // the last touch, when it was on a window
};

}  // namespace VEXL
