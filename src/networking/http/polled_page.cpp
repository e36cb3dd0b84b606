/*
 * Asks for a page whenever its period has run out or Poll is called, reports each answer to the
 * reconnection service, and hands over the last one.
 */
#include "networking/http/polled_page.hpp"

#include "networking/gateway/i_reconnection_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Networking::Http {

void PolledPageBase::Update() {
  if (!Polling || Rate < 1) return;
  _waited += engine::Now().realDelta;
  if (_waited >= Rate) Poll();
}

void PolledPageBase::Poll() {
  if (!_isUnderWay) _host->StartRoutine(Ask());
}

engine::Routine PolledPageBase::Ask() {
  _isUnderWay = true;
  engine::Finally end([this] {
    _isUnderWay = false;
    _waited = 0;
  });
  // The mark is cleared before the request is made, so an AskAgain during the wait brings another
  // round. A failed round ends the loop even then.
  do {
    _isOutdated = false;
    HttpRequestBase& request = NewRequest();
    request.Process(Url, Version, Device, (Cookies ? Cookies : zolvek::system::Find<CookieManager>()).get());
    co_await request;
    if (auto reconnection = zolvek::system::Find<gateway::IReconnectionService>()) {
      if (WasAnswered())
        reconnection->AddSuccessRequest();
      else
        reconnection->AddFailRequest();
    }
  } while (_isOutdated && WasAnswered());
  // The poll still counts as under way here, so a Poll from inside the handler starts nothing.
  if (WasAnswered()) HandOver();
}

}  // namespace AshvarKradel::Networking::Http
