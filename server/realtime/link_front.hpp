#pragma once
#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>

#include "engine/base/value.hpp"
#include "server/web/http_front.hpp"

namespace server {

// Takes the clients of a real-time server: over sockets on a port of this machine, and over HTTP. What a
// client says is handled on its own thread. Clients have numbers; a number that is gone hears nothing.
class LinkFront {
 public:
  struct Ears {
    std::function<void(int client, const engine::Value& message)> hear;
    std::function<void(int client)> miss;  // it is gone
  };
  LinkFront(int port, Ears ears);  // port 0: any free one
  ~LinkFront();
  int Port() const { return _port; }
  HttpAnswer AnswerHttp(const HttpCall& call);
  void Turn(double seconds);  // a client over HTTP who has been silent for long is gone

  // These can be called from any thread.
  void Send(int client, const engine::Value& message);
  void SendBytes(int client, const std::string& bytes);  // as they are, to try what a client does with them
  void Close(int client);

 private:
  struct Client {
    int socket = -1;                               // none over HTTP
    engine::Value unsent = engine::Value::List();  // until the next post
    bool closes = false;
  };
  // Somebody who posts. They are known for as long as a silent client, also after their end.
  struct Caller {
    int client;
    int posts = 0;       // the newest one's number
    std::string answer;  // to that one
    double silence = 0;  // in seconds
  };
  void Accept();
  void Serve(int client, int socket);
  void HearAll(int client, int socket);
  std::string HearPost(int client, const HttpCall& call);
  void Remove(int client);

  Ears _ears;
  int _socket = -1, _port = 0;
  std::mutex _mutex;
  std::condition_variable _served, _answered;
  std::map<int, Client> _clients;
  std::map<std::string, std::shared_ptr<Caller>> _callers;  // by their key
  int _lastClient = 0, _threads = 0;
  std::thread _thread;
};

}  // namespace server
