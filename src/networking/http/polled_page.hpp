#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "networking/http/http_request.hpp"

namespace AshvarKradel::Networking::Http {

// When a page is asked for, whatever it holds. One poll runs at a time, and the period counts from its end.
class PolledPageBase : public engine::Object {
 public:
  std::string Url, Version, Device;
  engine::Ref<CookieManager> Cookies;  // empty: the application's
  bool Polling = false;
  int Rate = 0;  // in real seconds; below 1: never by itself

  void Update();  // each frame
  void Poll();    // now, unless one is under way
  // Something has just changed. What is under way may have been answered before that, and is asked for again.
  void AskAgain() { _isOutdated = true; }

 protected:
  explicit PolledPageBase(engine::Component* host) : _host(host) {}
  virtual HttpRequestBase& NewRequest() = 0;
  virtual bool WasAnswered() const = 0;
  virtual void HandOver() = 0;

 private:
  engine::Routine Ask();

  engine::Component* _host;
  double _waited = 0;
  bool _isUnderWay = false, _isOutdated = false;
};

// A member of the service that lives on a page. The reconnection service hears how each poll went, the
// service only what a usable reply says:
//   PolledPage<PollFriendDataRequest> _page{this, &FriendSystem::Reconcile};
template <class Request>
class PolledPage final : public PolledPageBase {
 public:
  using Data = typename decltype(Request::ResponseType::Data)::element_type;

  template <class Host>
  PolledPage(Host* host, void (Host::*onPolled)(const Data&))
      : PolledPageBase(host), _onPolled(host, onPolled) {}

 private:
  HttpRequestBase& NewRequest() override { return *(_request = std::make_unique<Request>()); }
  bool WasAnswered() const override { return _request->Response().Success; }
  void HandOver() override {
    if (auto data = _request->Response().Data) _onPolled(*data);
  }

  std::unique_ptr<Request> _request;
  engine::Callback<const Data&> _onPolled;
};

}  // namespace AshvarKradel::Networking::Http
