/*
 * Posts a request, has its body read into a reply made beforehand, and lets waiting routines go on
 * once OnCompleted has run.
 */
#include "networking/http/posted_request.hpp"
#include "engine/base/caught_exceptions.hpp"

namespace AshvarKradel::Networking::Http {

Reply::~Reply() = default;
PostedRequest::~PostedRequest() = default;

bool PostedRequest::TryRead(Reply& reply, const std::string& body) {
  return engine::TryToRead("reply", [&] { reply.Read(body); });
}

void PostedRequest::Post(engine::HttpRequest request) {
  request.method = engine::HttpRequest::Method::Post;
  // The reader holds the reply and not this request, because it runs away from the main thread and
  // must not touch members here.
  request.read = [reply = NewReply()](const std::string& body) -> std::shared_ptr<void> {
    return TryRead(*reply, body) ? reply : nullptr;
  };
  // Lowered before sending, so that a request posted a second time is waited for again.
  _done = false;
  _transfer = engine::http::Send(std::move(request));
  _transfer->_completed.Add(this, &PostedRequest::Complete);
}

void PostedRequest::Complete(engine::HttpTransfer& transfer) {
  engine::Finally done([&] { _done = true; });  // whoever waits goes on, whatever happens here
  OnCompleted(transfer, transfer.Succeeded() ? std::static_pointer_cast<Reply>(transfer.Read()) : NewReply());
}

}  // namespace AshvarKradel::Networking::Http
