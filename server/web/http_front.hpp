#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace server {

struct HttpCall {
  std::string path;                         // "/gateway/gateway.php"
  std::map<std::string, std::string> form;  // of the address, of a posted form, and files by their field
  std::string session;                      // the cookie that carries it
  std::string Field(const std::string& name) const {
    auto found = form.find(name);
    return found == form.end() ? "" : found->second;
  }
};

struct HttpAnswer {
  std::string body;
  std::string type = "text/html; charset=utf-8";
  int status = 200;
  std::string newSession;  // set as the cookie, when there is one
  bool cut = false;        // the connection ends in the middle of the body
  bool withheld = false;   // it ends without a byte
};

// Takes calls on a port of this machine, each on a thread of its own.
class HttpFront {
 public:
  using Answer = std::function<HttpAnswer(const HttpCall&)>;
  HttpFront(int port, Answer answer);  // port 0: any free one
  ~HttpFront();
  int Port() const { return _port; }

 private:
  struct Library;
  std::unique_ptr<Library> _library;
  int _port;
};

}  // namespace server
