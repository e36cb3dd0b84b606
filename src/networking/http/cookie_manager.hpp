#pragma once
#include <map>
#include <mutex>
#include <string>

#include "engine/object/object.hpp"

namespace engine {
class HttpTransfer;
}

namespace AshvarKradel::Networking::Http {

// The cookies that the servers have set, by name, kept across runs for whoever asks. What is sent back to the
// servers comes from the transfers' own jar.
class CookieManager : public engine::Object {
 public:
  void LoadCookiesFromStorage();
  void SaveNewCookies(const engine::HttpTransfer& transfer);
  std::string GetCookies() const;  // name=value;name=value
  void DeleteCookiesInStorage();

 private:
  void RegenerateCookiesString();

  mutable std::mutex cookieLock;
  std::map<std::string, std::string> cookies;
  std::string cookiesKeyValueString;
};

}  // namespace AshvarKradel::Networking::Http
