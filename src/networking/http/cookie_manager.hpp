#pragma once
#include <map>
#include <mutex>
#include <string>

#include "engine/names.hpp"
#include "engine/object/object.hpp"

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

// Makes and registers the one that all services share. It lives as long as their holder.
void ShareCookies(engine::SceneObject* holder);

}  // namespace AshvarKradel::Networking::Http
