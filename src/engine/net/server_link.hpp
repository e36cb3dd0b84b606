#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/value.hpp"

namespace engine {

struct LinkNews {
  // Handled: the server is done with a message. Unreadable: one came that is no table.
  enum class Kind { Opened, Message, Unreadable, Handled, Ended } kind;
  Value message;      // a table
  std::string error;  // why it ended
};

// One way to reach a server. Its news wait until they are taken; nothing follows on Ended.
struct LinkWay {
  virtual ~LinkWay();
  virtual void Send(const Value& message) = 0;
  virtual std::vector<LinkNews> TakeNews() = 0;
  virtual bool WaitsForServer() const = 0;  // and has no news meanwhile
  // Nobody takes its news any more. Asked in each frame, until all that was sent has gone out.
  virtual bool HasLeft() { return true; }
};

// A lasting connection over which a client and a server tell each other tables: over a socket, or over HTTP
// where no socket can be opened. It is open once the server has answered. Main thread only.
class ServerLink : public LinkWay {
 public:
  struct Address {
    std::string host;
    int port = 0;
    int httpPort = 0;          // 0: only over the socket
    std::string httpPath;      // "/social"
    double pollSeconds = 0.5;  // over HTTP the server is asked for news that often
  };
  explicit ServerLink(Address address);  // begins to open it
  ~ServerLink() override;                // what was sent still goes out
  void Send(const Value& message) override { _way->Send(message); }
  std::vector<LinkNews> TakeNews() override;  // oldest first
  bool WaitsForServer() const override { return _way->WaitsForServer(); }

 private:
  bool TryOverHttp();

  Address _address;
  std::unique_ptr<LinkWay> _way;
  double _openedBy;
  bool _opening = true, _overHttp = false;
};

}  // namespace engine
