#pragma once
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// What lies between a client and a server on loopback: as slow as a test wants it, and silent on the
// connections of a network that was left.
class BadNetwork {
 public:
  explicit BadNetwork(int serverPort);
  ~BadNetwork();
  std::string Url(const std::string& path = "/") const;

  void SlowDown();                 // what the server says waits from now on
  void LetThrough(int64_t bytes);  // but for so much
  void Change();                   // what is open now falls silent; neither end is told

 private:
  struct Connection {
    int client, server;
    bool isSilent = false;
  };
  void Run();
  Connection Accept();
  bool Carry(const Connection& connection);  // false at its end

  int _port, _listener, _serverPort;
  std::mutex _mutex;  // guards what follows
  int64_t _allowed = INT64_MAX;
  bool _ends = false;
  std::vector<Connection> _connections;
  std::thread _thread;
};
