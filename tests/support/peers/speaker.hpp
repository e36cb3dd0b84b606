/*
 * Listens on a free port of the loopback from construction on. The first Say accepts the caller
 * and blocks until there is one; later ones go to the same caller. HangUp ends only the sending
 * side, while Reset drops the connection, after which Say would accept anew.
 */
#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <string>

// Takes one call on a port of this machine, says what it is told to, and hears nothing.
class Speaker {
 public:
  Speaker() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    if (bind(_door, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(_door, 1) != 0) abort();
    getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~Speaker() {
    Reset();
    close(_door);
  }
  void Say(const std::string& bytes) {
    if (_client < 0) _client = accept(_door, nullptr, nullptr);
    send(_client, bytes.data(), bytes.size(), MSG_NOSIGNAL);
  }
  void HangUp() { shutdown(_client, SHUT_WR); }
  void Reset() {
    // Lingering for zero seconds makes close reset the connection instead of ending it in order.
    const linger atOnce{1, 0};
    setsockopt(_client, SOL_SOCKET, SO_LINGER, &atOnce, sizeof atOnce);
    close(_client);
    _client = -1;
  }
  int port = 0;

 private:
  int _door = socket(AF_INET, SOCK_STREAM, 0), _client = -1;
};
