#pragma once
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/net/http.hpp"

namespace engine {

struct HttpExchange;

// The thread on which all transfers run side by side. Requests go in by number, replies come out by number.
class HttpWorker {
 public:
  HttpWorker();
  ~HttpWorker();  // drops what is under way
  void Begin(int number, HttpRequest request, std::shared_ptr<HttpProgress> progress);
  void Cancel(int number);
  std::vector<std::pair<int, HttpReply>> TakeFinished();

  std::string Cookies();                      // one line each
  void SetCookies(const std::string& lines);  // in place of all there are

 private:
  void Run();
  bool TakeOrders();
  void Finish(void* handle, int result);
  void Drop(int number);

  std::mutex _mutex;  // guards what stands before the next blank line
  std::vector<std::unique_ptr<HttpExchange>> _asked;
  std::vector<int> _cancelled;
  std::vector<std::pair<int, HttpReply>> _finished;
  bool _ends = false;

  std::map<int, std::unique_ptr<HttpExchange>> _running;  // the thread's own
  void* _transfers;                                       // of the library
  void* _jar;
  std::mutex _jarMutexes[16];
  std::thread _thread;
};

}  // namespace engine
