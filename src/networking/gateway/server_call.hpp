#pragma once
#include <functional>
#include <optional>
#include <string>

namespace AshvarKradel::Networking::gateway {

// One call of the server's, whichever gateway takes it.
class ServerCall {
 public:
  // What it has to do with the player's belongings. A request that says nothing is a deed.
  enum CallKind {
    Deed,       // may change them
    Question,   // asks for them, and can be asked again
    News,       // tells what has happened to them; asked again, it may tell something else
    Unrelated,  // has nothing to do with them
  };
  virtual ~ServerCall();
  const std::string& Handler() const { return _handler; }
  const std::string& Command() const { return _command; }
  std::string Action() const { return _handler + "_" + _command; }
  CallKind Kind() const { return _kind; }

  virtual bool HasAnswer() const = 0;  // whatever it says; without one, the server may have done the call
  virtual bool IsLost() const { return false; }  // the network failed, as far as the gateway can tell
  virtual bool HasSucceeded() const = 0;
  virtual void ForgetResponse() = 0;

 protected:
  ServerCall(CallKind kind, std::string handler, std::string command);

 private:
  CallKind _kind;
  std::string _handler, _command;
};

// After each time that a call was sent: the seconds until it is sent once more, or none.
using Again = std::function<std::optional<double>(int timesSent)>;

}  // namespace AshvarKradel::Networking::gateway
