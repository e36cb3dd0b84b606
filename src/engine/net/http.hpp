#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/value.hpp"
#include "engine/routine/event.hpp"
#include "engine/routine/routine.hpp"

namespace engine {

struct HttpFile {
  std::string field, name, contentType, bytes;
};

struct HttpRequest {
  enum class Method { Get, Post } method = Method::Get;
  std::string url;
  // A post with a file, or with multipart set, is a multipart form; else it is URL-encoded, or empty.
  std::vector<std::pair<std::string, std::string>> fields;
  std::vector<HttpFile> files;  // one at most is what servers expect
  bool multipart = false;
  double timeout = 30;  // seconds without an end, on the engine's real-time clock
  // Runs on the worker thread with the body of a reply without errors, to read it away from the main thread.
  std::function<std::shared_ptr<void>(const std::string& body)> read;
};

// One exchange under way. It ends in every case: with an answer, a failure, a time-out or a cancel.
class HttpTransfer : public Yieldable {
 public:
  Event<HttpTransfer&> _completed;  // on the main thread
  bool IsDone() const { return _done; }
  float Progress() const { return _progress; }
  bool IsNetworkError() const { return _networkError; }  // no answer at all
  bool IsHttpError() const { return !_networkError && _status >= 400; }
  bool Succeeded() const { return _done && !_networkError && _status < 400; }
  int Status() const { return _status; }
  const std::string& Error() const { return _error; }
  const std::string& Body() const { return _body; }
  const std::shared_ptr<void>& Read() const { return _read; }  // what the request's reader made of the body
  const std::string* Header(std::string_view name) const;      // whatever the case of its letters
  void Cancel();                                               // ends as a network error, without a call back
  bool KeepWaiting() override { return !_done; }

 private:
  friend class HttpClient;
  bool _done = false, _networkError = false, _cancelled = false;
  float _progress = 0;
  int _status = 0;
  std::string _error, _body;
  std::shared_ptr<void> _read;
  std::vector<std::pair<std::string, std::string>> _headers;
};

namespace http {

std::shared_ptr<HttpTransfer> Send(HttpRequest request);
std::string Escape(std::string_view text);  // for one part of an address

// One jar by host for every request. Keeping it across runs is up to the caller.
std::string Cookies();
void SetCookies(const std::string& jar);
void ClearCookies();

}  // namespace http
}  // namespace engine
