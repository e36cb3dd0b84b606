#pragma once
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

int ListenOnLoopback(int& port);  // any free one

// A server on loopback that answers each request with exactly the bytes it is told to, then closes the
// connection, unless they say "Connection: keep-alive": statuses, garbage, replies cut in the middle, replies
// held back.
class RawServer {
 public:
  using Answer = std::function<std::string(const std::string& request)>;  // on a thread of the server
  explicit RawServer(Answer answer);
  ~RawServer();
  int Port() const { return _port; }
  std::string Url(const std::string& path = "/") const;
  std::vector<std::string> Requests() const;  // whole, in the order in which they came

  // From now on nothing is answered until Release().
  void Hold();
  void Release();

  static std::string Reply(int status, const std::string& body, const std::string& headers = {});

 private:
  void Accept();
  void Serve(int connection);
  bool AnswerOne(int connection);

  Answer _answer;
  int _socket = -1, _port = 0;
  mutable std::mutex _mutex;
  std::condition_variable _released;
  bool _held = false, _ends = false;
  std::vector<std::string> _requests;
  std::vector<std::thread> _connections;
  std::thread _thread;
};
