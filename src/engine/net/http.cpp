#include "engine/net/http.hpp"

#include <strings.h>

#include <map>

#include "engine/net/http_worker.hpp"
#include "engine/object/engine.hpp"

namespace engine {

static constexpr double kMostTimeouts = 6;  // a reply that trickles in for ever ends too

// The main thread's side: who waits for which reply, and until when.
class HttpClient : public Module {
 public:
  ~HttpClient() override {
    for (auto& [number, transfer] : std::exchange(_underWay, {})) End(*transfer, Failure("the client ends"));
  }

  std::shared_ptr<HttpTransfer> Send(HttpRequest request) {
    auto transfer = std::make_shared<HttpTransfer>();
    transfer->_number = ++_lastNumber;
    transfer->_timeout = request.timeout;
    transfer->_deadline = Now().realTime + request.timeout;
    transfer->_latest = Now().realTime + kMostTimeouts * request.timeout;
    _underWay[transfer->_number] = transfer;
    worker.Begin(transfer->_number, std::move(request), transfer->_progress);
    return transfer;
  }

  void Cancel(HttpTransfer& transfer) {
    worker.Cancel(transfer._number);
    End(transfer, Failure("cancelled"));
    _underWay.erase(transfer._number);
  }

  void BeginFrame() override {
    for (auto& [number, reply] : worker.TakeFinished()) Complete(number, std::move(reply));
    std::vector<int> late;
    for (auto& [number, transfer] : _underWay) {
      transfer->GiveTimeForNewBytes();
      if (transfer->_deadline <= Now().realTime) late.push_back(number);
    }
    for (int number : late) {
      worker.Cancel(number);
      Complete(number, Failure(kNoAnswerInTime));
    }
  }
  bool WaitsForOutside() const override { return !_underWay.empty(); }

  HttpWorker worker;

 private:
  static HttpReply Failure(std::string why) {
    HttpReply reply;
    reply.error = std::move(why);
    return reply;
  }
  static void End(HttpTransfer& transfer, HttpReply reply) {
    transfer._reply = std::move(reply);
    transfer._done = true;
  }
  void Complete(int number, HttpReply reply) {
    auto found = _underWay.find(number);
    if (found == _underWay.end()) return;  // cancelled meanwhile
    auto transfer = std::move(found->second);
    _underWay.erase(found);
    End(*transfer, std::move(reply));
    transfer->_completed(*transfer);
  }

  std::map<int, std::shared_ptr<HttpTransfer>> _underWay;
  int _lastNumber = 0;
};

static HttpClient& Client() {
  return Engine::Current().Get<HttpClient>();
}

HttpTransfer::~HttpTransfer() = default;

void HttpTransfer::GiveTimeForNewBytes() {
  int64_t bytes = _progress->bytes;
  if (std::exchange(_bytesSeen, bytes) != bytes) _deadline = std::min(Now().realTime + _timeout, _latest);
}

const std::string* HttpTransfer::Header(std::string_view name) const {
  for (auto& [key, value] : _reply.headers)
    if (key.size() == name.size() && strncasecmp(key.data(), name.data(), name.size()) == 0) return &value;
  return nullptr;
}

void HttpTransfer::Cancel() {
  if (!_done) Client().Cancel(*this);
}

namespace http {

std::shared_ptr<HttpTransfer> Send(HttpRequest request) {
  return Client().Send(std::move(request));
}

std::string Escape(std::string_view text) {
  static constexpr char kDigits[] = "0123456789ABCDEF";
  static constexpr std::string_view kPlainSigns = "-._~";
  std::string escaped;
  for (unsigned char c : text)
    if (isalnum(c) || kPlainSigns.find(char(c)) != kPlainSigns.npos)
      escaped += char(c);
    else
      escaped += {'%', kDigits[c >> 4], kDigits[c & 15]};
  return escaped;
}

bool IsThisMachine(std::string_view host) {
  bool isNumber = host.find_first_not_of("0123456789.") == host.npos;
  return host == "localhost" || host == "::1" || (isNumber && host.starts_with("127."));
}

std::string Cookies() {
  return Client().worker.Cookies();
}
void SetCookies(const std::string& jar) {
  Client().worker.SetCookies(jar);
}
void ClearCookies() {
  Client().worker.SetCookies({});
}

}  // namespace http
}  // namespace engine
