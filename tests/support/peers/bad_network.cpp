/*
 * Relays bytes between clients and a server from a single thread. Each round waits up to a
 * millisecond for a new caller, then takes the mutex and carries what has arrived on the open
 * connections, both ways. The tests' calls only change the shared state under that mutex, and the
 * next round acts on it.
 */
#include "support/peers/bad_network.hpp"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "support/peers/raw_server.hpp"

// The port is written while the listener is being initialised. That works because it is declared
// before the listener and has no initializer that would overwrite it.
BadNetwork::BadNetwork(int serverPort) : _listener(ListenOnLoopback(_port)), _serverPort(serverPort) {
  _thread = std::thread([this] { Run(); });
}

BadNetwork::~BadNetwork() {
  {
    std::lock_guard lock(_mutex);
    _ends = true;
  }
  // In its last round the thread closes the connections. The listener is closed only after the
  // join, since the thread polls it until then.
  _thread.join();
  close(_listener);
}

std::string BadNetwork::Url(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(_port) + path;
}

void BadNetwork::SlowDown() {
  std::lock_guard lock(_mutex);
  _allowed = 0;
}

void BadNetwork::LetThrough(int64_t bytes) {
  std::lock_guard lock(_mutex);
  // Adds to what is left: after SlowDown, 100 and then 50 let 150 bytes through. SlowDown has to
  // come first, because the limit starts at INT64_MAX, where adding would overflow.
  _allowed += bytes;
}

void BadNetwork::Change() {
  std::lock_guard lock(_mutex);
  // Silent connections are skipped by Run, so they are neither read nor closed until the end.
  // Connections made later work as usual.
  for (Connection& connection : _connections) connection.isSilent = true;
}

static void Close(int client, int server) {
  close(client);
  close(server);
}

void BadNetwork::Run() {
  constexpr int kPause = 1;  // milliseconds
  while (true) {
    pollfd caller{_listener, POLLIN, 0};
    bool calls = poll(&caller, 1, kPause) > 0;
    std::lock_guard lock(_mutex);
    if (calls) _connections.push_back(Accept());
    std::erase_if(_connections, [this](const Connection& connection) {
      bool isOver = _ends || (!connection.isSilent && !Carry(connection));
      if (isOver) Close(connection.client, connection.server);
      return isOver;
    });
    if (_ends) return;
  }
}

BadNetwork::Connection BadNetwork::Accept() {
  sockaddr_in address{AF_INET, htons(uint16_t(_serverPort)), {htonl(INADDR_LOOPBACK)}};
  Connection made{accept(_listener, nullptr, nullptr), socket(AF_INET, SOCK_STREAM, 0)};
  connect(made.server, reinterpret_cast<sockaddr*>(&address),
          sizeof address);  // a failure shows when reading
  return made;
}

// Takes what it may from the limit; false once the speaker has ended.
static bool Pass(int from, int to, int64_t& limit) {
  char bytes[1 << 16];
  // With a limit of 10 and 25 bytes waiting, 10 are passed on and 15 stay in the socket for a
  // later round. At a limit of 0 nothing is read, so the speaker's end isn't noticed either.
  while (limit > 0) {
    ssize_t count = recv(from, bytes, size_t(std::min<int64_t>(limit, sizeof bytes)), MSG_DONTWAIT);
    if (count < 0 && errno == EAGAIN) return true;
    if (count <= 0 || send(to, bytes, size_t(count), MSG_NOSIGNAL) != count) return false;
    limit -= count;
  }
  return true;
}

bool BadNetwork::Carry(const Connection& connection) {
  // Only the server's side uses up the shared limit; the client's side gets a fresh one each
  // round.
  int64_t unlimited = INT64_MAX;
  return Pass(connection.client, connection.server, unlimited) &&
         Pass(connection.server, connection.client, _allowed);
}
