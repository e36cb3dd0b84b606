#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/routine/event.hpp"
#include "engine/routine/routine.hpp"

namespace AshvarKradel::Networking::Http {
class CookieManager;
}

namespace AshvarKradel::Texts {

// The interface texts of the language that the player chose.
struct IClientTextService {
  virtual ~IClientTextService() = default;

  // What the page with the texts is asked with.
  const std::string& Url() const { return _url; }
  void SetUrl(std::string url) { _url = std::move(url); }
  const std::string& Version() const { return _version; }
  void SetVersion(std::string version) { _version = std::move(version); }
  const std::string& Device() const { return _device; }
  void SetDevice(std::string device) { _device = std::move(device); }
  virtual Networking::Http::CookieManager* CookieManager() const = 0;

  virtual engine::Event<const std::string& /*code*/>& OnLanguageCodeChange() = 0;
  virtual engine::RoutineHandle DownloadAndLoad(const std::string& lang) = 0;
  virtual engine::RoutineHandle DownloadAndLoadClientLanguage() = 0;
  virtual std::string GetClientLanguage() = 0;  // "fr", "us", ...

  // The text held for the key, else the default.
  virtual std::string GetClientText(const std::string& key, const std::string& defaultValue) const = 0;
  // "{0}", "{1}", ... stand for the arguments; a missing one shows as "NULL".
  virtual std::string GetClientText(const std::string& key, const std::string& defaultValue,
                                    const std::vector<std::optional<std::string>>& arguments) const = 0;

 protected:
  std::string _url = "http://127.0.0.1:8085/i18n/toXML.php", _version, _device;
};

}  // namespace AshvarKradel::Texts
