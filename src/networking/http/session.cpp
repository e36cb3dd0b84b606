/*
 * Clears the cookies of the HTTP layer first, then the stored ones if a cookie manager is
 * registered.
 */
#include "networking/http/session.hpp"

#include "engine/net/http.hpp"
#include "networking/http/cookie_manager.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Networking::Http {

void DropSession() {
  engine::http::ClearCookies();
  if (auto cookies = zolvek::system::Find<CookieManager>()) cookies->DeleteCookiesInStorage();
}

}  // namespace AshvarKradel::Networking::Http
