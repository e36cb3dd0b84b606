#pragma once
#include <atomic>
#include <mutex>

#include "server/realtime/link_front.hpp"

// A real-time server without rules: it keeps what its client says, and says what the test wants.
class LinkPeer {
 public:
  int Port() const { return _front.Port(); }
  void Send(const engine::Value& message) { _front.Send(_client, message); }
  void SendBytes(const std::string& bytes) { _front.SendBytes(_client, bytes); }
  void Close() { _front.Close(_client); }

  std::vector<engine::Value> Heard() const {
    std::lock_guard lock(_mutex);
    return _heard;
  }
  int Count(const std::string& command) const {
    int count = 0;
    for (const engine::Value& message : Heard()) count += message["command"] == engine::Value(command);
    return count;
  }
  std::function<void(const engine::Value&)> answer = [](const engine::Value&) {
  };  // on a thread of the server

 private:
  void Hear(int client, const engine::Value& message) {
    _client = client;
    {
      std::lock_guard lock(_mutex);
      _heard.push_back(message);
    }
    answer(message);
  }
  mutable std::mutex _mutex;
  std::vector<engine::Value> _heard;
  std::atomic<int> _client = 0;
  server::LinkFront _front{
      0, {[this](int client, const engine::Value& message) { Hear(client, message); }, [](int) {}}};
};
