#pragma once
#include <memory>

#include "engine/net/http.hpp"

namespace AshvarKradel::Networking::Http {

// What a body is read into. It is made before the post, and filled away from the main thread.
struct Reply {
  virtual ~Reply();
  virtual void Read(const std::string& body) = 0;  // throws when the whole reply is unreadable
};

// Something posted to a server that a routine can wait for. Once it has ended it can be posted again.
class PostedRequest : public engine::Yieldable {
 public:
  ~PostedRequest() override;
  bool KeepWaiting() override { return !_done; }
  bool IsSending() const { return _transfer && !_done; }
  float Progress() const { return _transfer ? _transfer->Progress() : 0; }

 protected:
  void Post(engine::HttpRequest request);
  void EndUnsent() { _done = true; }
  bool WasCutOff() const {  // not for want of an answer in time
    return _transfer && _transfer->IsNetworkError() && _transfer->Error() != engine::kNoAnswerInTime;
  }
  virtual std::shared_ptr<Reply> NewReply() const = 0;
  // The reply is as it was made when the transfer failed, and null when its body was unreadable.
  virtual void OnCompleted(const engine::HttpTransfer& transfer, std::shared_ptr<Reply> reply) = 0;
  static bool TryRead(Reply& reply, const std::string& body);

 private:
  void Complete(engine::HttpTransfer& transfer);
  std::shared_ptr<engine::HttpTransfer> _transfer;
  bool _done = false;
};

}  // namespace AshvarKradel::Networking::Http
