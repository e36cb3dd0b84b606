#pragma once
#include <memory>
#include <unordered_map>

#include "engine/routine/event.hpp"

namespace zolvek::system {

// Carries typed messages from whoever publishes them to whoever subscribed, at once and in the order of
// subscription. A message type is a plain struct.
class MessageHub : public engine::Object {
 public:
  template <class Message, class T, class Method>
  void Subscribe(T* target, Method method) {
    Channel<Message>().Add(target, method);
  }
  template <class Message, class T, class Method>
  void Unsubscribe(T* target, Method method) {
    Channel<Message>().Remove(target, method);
  }
  template <class Message>
  void Publish(const Message& message) {
    Channel<Message>()(message);
  }

 private:
  template <class Message>
  engine::Event<const Message&>& Channel() {
    static const char key = 0;
    std::shared_ptr<void>& channel = _channels[&key];
    if (!channel) channel = std::make_shared<engine::Event<const Message&>>();
    return *static_cast<engine::Event<const Message&>*>(channel.get());
  }
  std::unordered_map<const void*, std::shared_ptr<void>> _channels;
};

}  // namespace zolvek::system
