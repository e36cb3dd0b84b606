/*
 * Serves prepared replies from plain sockets, with one thread that accepts and another for each
 * connection. A connection's thread reads a whole request, notes it, waits while the server is
 * held, and sends what the answer function returns. One mutex guards the notes and the flags, and
 * the condition variable wakes the held threads on release or at the end.
 */
#include "support/peers/raw_server.hpp"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>

int ListenOnLoopback(int& port) {
  int listener = socket(AF_INET, SOCK_STREAM, 0);
  // The port is left at 0, so the system picks a free one, and getsockname reads back which.
  // Without a listener no test could go on, hence the abort.
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(listener, 64) != 0) abort();
  getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
  port = ntohs(address.sin_port);
  return listener;
}

RawServer::RawServer(Answer answer) : _answer(std::move(answer)) {
  _socket = ListenOnLoopback(_port);
  _thread = std::thread([this] { Accept(); });
}

RawServer::~RawServer() {
  {
    std::lock_guard lock(_mutex);
    _ends = true;
  }
  _released.notify_all();
  // The accepting thread is joined first, because it is the one that adds to the connections that
  // the loop goes through. The socket it polls is closed last.
  _thread.join();
  for (std::thread& connection : _connections) connection.join();
  close(_socket);
}

std::string RawServer::Url(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(_port) + path;
}

std::vector<std::string> RawServer::Requests() const {
  std::lock_guard lock(_mutex);
  return _requests;
}

void RawServer::Hold() {
  std::lock_guard lock(_mutex);
  _held = true;
}

void RawServer::Release() {
  {
    std::lock_guard lock(_mutex);
    _held = false;
  }
  _released.notify_all();
}

// Extra headers must each end in "\r\n", as the blank line is added right after them. The length
// is that of the body given, so a test that wants a reply cut short has to cut the result.
std::string RawServer::Reply(int status, const std::string& body, const std::string& headers) {
  return "HTTP/1.1 " + std::to_string(status) +
         " -\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + headers +
         "\r\n" + body;
}

// True when there is something to read; false once the server ends.
static bool WaitFor(int socket, const std::function<bool()>& ends) {
  while (!ends()) {
    pollfd news{socket, POLLIN, 0};
    // Waits in slices of 20 milliseconds, so that the end of the server is noticed even when
    // nobody calls or speaks. A peer that hangs up counts as news too; the read then finds the
    // end.
    if (poll(&news, 1, 20) > 0) return true;
  }
  return false;
}

void RawServer::Accept() {
  auto ends = [this] {
    std::lock_guard lock(_mutex);
    return _ends;
  };
  while (WaitFor(_socket, ends)) {
    int connection = accept(_socket, nullptr, nullptr);
    if (connection >= 0) _connections.emplace_back([this, connection] { Serve(connection); });
  }
}

static size_t WholeLength(const std::string& request) {
  size_t head = request.find("\r\n\r\n");
  // Until the blank line has come the length is npos, which is above any size, so the caller reads
  // on. With the blank line at 50 and "Content-Length: 5", the whole is 50 + 4 + 5 = 59 bytes. The
  // 16 skips the header's name, and a match behind the head belongs to the body and is ignored.
  if (head == request.npos) return request.npos;
  size_t length = request.find("Content-Length: ");
  return head + 4 + (length < head ? strtoul(request.c_str() + length + 16, nullptr, 10) : 0);
}

void RawServer::Serve(int connection) {
  while (AnswerOne(connection)) {
  }
  shutdown(connection, SHUT_WR);
  close(connection);
}

// True when the connection stays open for another request.
bool RawServer::AnswerOne(int connection) {
  std::string request;
  char bytes[16384];
  auto ends = [this] {
    std::lock_guard lock(_mutex);
    return _ends;
  };
  while (request.size() < WholeLength(request) && WaitFor(connection, ends)) {
    ssize_t count = read(connection, bytes, sizeof bytes);
    if (count <= 0) return false;
    request.append(bytes, size_t(count));
  }
  {
    std::unique_lock lock(_mutex);
    // Noted before the wait, so a test can see that a request has come while its reply is held
    // back. The wait gives up the mutex, so Requests and Release can get in.
    _requests.push_back(request);
    _released.wait(lock, [this] { return !_held || _ends; });
  }
  // Called without the mutex, so the answer may itself ask for Requests. Several connections may
  // call it at once.
  std::string reply = _answer(request);
  for (size_t sent = 0; sent < reply.size();) {
    ssize_t count = send(connection, reply.data() + sent, reply.size() - sent, MSG_NOSIGNAL);
    if (count <= 0) break;
    sent += size_t(count);
  }
  return reply.find("Connection: keep-alive\r\n") != reply.npos;
}
