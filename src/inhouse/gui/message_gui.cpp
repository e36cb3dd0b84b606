#include "inhouse/gui/message_gui.hpp"

#include "engine/object/engine.hpp"
#include "engine/ui/pointer_event.hpp"
#include "inhouse/gui/message_manager.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

using engine::Rect;

void UBaseMessageBox::SetMessage(std::shared_ptr<UMessage> message) {
  _message = std::move(message);
  _message->onEvent.Add(this, &UBaseMessageBox::OnMessageEvent);
}

void UBaseMessageBox::DrawWindow(engine::ImmediateGui& gui, Rect room) {
  constexpr float kButtonHeight = 96, kGap = 16;
  gui.Label(room, content);
  UMessage::ButtonList buttons = _message->Buttons();  // a click may change them
  float step = (room.width + kGap) / float(std::max<size_t>(buttons.size(), 1));
  Rect place{room.x, room.y + room.height - kButtonHeight, step - kGap, kButtonHeight};
  for (auto& button : buttons) {
    if (gui.Button(place, button->label)) button->Click();
    place.x += step;
  }
}

void UBaseMessageGui::OnFirstFrame() {
  _msgId = startMessageGuiId;
  MessageManager::Instance().OnMessageStart.Add(this, &UBaseMessageGui::OnMessage);
  engine::Engine::Current().GetInput()._touched.Add(this, &UBaseMessageGui::OnTouched);
}

void UBaseMessageGui::AddWorker(UMessageType messageType, UMessageWorker worker) {
  if (!workers.try_emplace(messageType, std::move(worker)).second)
    throw VexlExceptions("that type of message has its worker");
}

const UMessageWorker& UBaseMessageGui::WorkerOf(const UBaseMessageBox& box) const {
  return workers.at(box.Message()->messageType);
}

void UBaseMessageGui::OnMessage(std::shared_ptr<UMessage> inmsg) {
  const UMessageWorker& worker = workers.at(inmsg->messageType);
  UBaseMessageBox* box = worker.component(Owner());
  box->msgId = _msgId++;
  box->rect = worker.rect;
  box->content = inmsg->text;
  box->SetMessage(std::move(inmsg));
  box->onEvent.Add(this, &UBaseMessageGui::OnButtonClick);
  std::erase(_msgs, nullptr);
  _msgs.push_back(box);
  StartRoutine(worker.shower(box));
}

void UBaseMessageGui::OnButtonClick(const UEvent& uEvent) {
  Hide(&dynamic_cast<UBaseMessageBox&>(*uEvent.owner));
}

void UBaseMessageGui::Hide(UBaseMessageBox* uMessageBox) {
  StartRoutine(WorkerOf(*uMessageBox).hider(uMessageBox));
}

void UBaseMessageGui::Showed(UBaseMessageBox* uMessageBox) {
  StartRoutine(KeepOrHide(uMessageBox));
}

engine::Routine UBaseMessageGui::KeepOrHide(engine::Ref<UBaseMessageBox> box) {
  co_await engine::Seconds(1);
  if (!box) co_return;
  if (!box->Message()->Buttons().empty() && _pointer && box->rect.Contains(*_pointer))
    StartRoutine(WorkerOf(*box).showed(box));
  else
    Hide(box.get());
}

void UBaseMessageGui::OnPress(const engine::PointerEvent& event) {
  engine::Vector3 corner = Owner()->WorldCorners().topLeft;
  _pointer = engine::Vector2{event.position.x - corner.x, corner.y - event.position.y};
}

void UBaseMessageGui::OnGui(engine::ImmediateGui& gui) {
  for (auto& box : std::vector(_msgs))  // a click may open another
    if (box && box->IsVisible()) box->DrawWindow(gui, gui.Window(box->rect, ""));
}

}  // namespace VEXL
