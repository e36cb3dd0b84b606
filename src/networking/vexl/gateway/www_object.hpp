#pragma once
#include <vector>

#include "engine/object/component.hpp"
#include "networking/vexl/gateway/uweb_request.hpp"

namespace VEXL {

// The transport over HTTP: every call is one form post. A call without an answer is sent again every five
// seconds, up to a limit; whichever transfer ends first gives the outcome, and every transfer ends.
class WwwObject : public engine::Component, public IRemoteObject {
 public:
  std::string Host() const override { return _host; }
  void SetHost(const std::string& host) override { _host = host; }
  std::string File() const override { return _file; }
  void SetFile(const std::string& file) override { _file = file; }
  std::string Path;  // between the two

  void Call(RemoteTarget target, const std::string& method, const engine::Value& parameter,
            RemoteCallback callBack) override;
  void CallOnce(RemoteTarget target, const std::string& method, const engine::Value& parameter,
                RemoteCallback callBack) override;
  void Call(RemoteTarget target, const std::string& method, RemoteCallback callBack,
            const engine::ValueList& parameters) override;  // not implemented: throws
  void Call(RemoteTarget target, const std::string& method, const engine::Value& parameter);
  // The reply goes into the target's member of that name.
  void Call(RemoteTarget target, const std::string& method, const engine::Value& parameter,
            const std::string& backTarget);
  // To both. Null when the parameter can't be sent.
  std::shared_ptr<UWebRequest> Call(RemoteTarget target, const std::string& method,
                                    const engine::Value& parameter, RemoteCallback callBack,
                                    const std::string& backTarget, bool once = false);

  void RemoveRequest(const UWebRequest& request);  // from those that failed
  engine::Event<UWebRequest&> OnRequestError;

  int RequestCointer = 0, ActivedCointer = 0, ErrorCounter = 0;
  int ActivedRequestsCount() const { return int(_activedRequest.size()); }

 private:
  using Request = std::shared_ptr<UWebRequest>;
  using SharedCall = std::shared_ptr<RemoteCall>;

  Request Send(SharedCall call);
  engine::Routine StartRequest(Request request, SharedCall call);
  engine::Routine WaitTime(Request request, SharedCall call);
  void ResendRequest(const Request& request, const SharedCall& call);
  void Finish(const Request& request, RemoteCall& call);
  void Fail(const Request& request, RemoteCall& call, const std::string& error);
  void Deliver(const Request& request, RemoteCall& call, const engine::Value& value);
  void PutRequestToError(const Request& request);
  void BackRequestToPool(const Request& request);

  std::string _host, _file;
  std::vector<Request> _requestPool, _activedRequest, _errorRequest;
};

}  // namespace VEXL
