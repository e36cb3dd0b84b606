#pragma once
#include <mutex>
#include <thread>

#include "engine/net/link_frames.hpp"
#include "engine/net/server_link.hpp"

namespace engine {

std::string HostInUrl(const std::string& host);  // "[::1]" for "::1"

// A socket on a thread of its own. Messages are read and written there.
class LinkSocket : public LinkWay {
 public:
  LinkSocket(const std::string& host, int port);
  ~LinkSocket() override;
  void Send(const Value& message) override;
  std::vector<LinkNews> TakeNews() override;
  bool WaitsForServer() const override;

 private:
  void Run();
  std::string Open();  // what went wrong
  std::string Exchange();
  bool SendSome();
  bool ReceiveSome();
  void SetReceiving(int socket, bool receives);
  void Tell(LinkNews news, size_t bytes = 0);
  bool Ends() const;
  bool IsFull() const;

  mutable std::mutex _mutex;  // guards what stands before the next blank line
  std::string _unsent;
  std::vector<LinkNews> _news;
  size_t _newsBytes = 0;
  int _unhandled = 1;  // messages; and the opening
  bool _ends = false;  // the main thread wants it
  bool _over = false;
  int _socket = -1;        // once it is open
  bool _receives = false;  // what has left the socket is not news yet

  FrameReader _received;  // the thread's own
  bool _isOpen = false;   // the server has answered
  void* _connection;      // of the library
  void* _connections;
  std::thread _thread;
};

}  // namespace engine
