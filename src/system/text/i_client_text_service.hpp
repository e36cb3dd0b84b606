#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/routine/event.hpp"
#include "engine/routine/routine.hpp"

namespace AshvarKradel::Texts {

// The interface texts of the language that the player chose.
struct IClientTextService {
  virtual ~IClientTextService() = default;

  virtual void SetUrl(std::string url) = 0;  // of the page with the texts
  virtual void SetVersion(std::string version) = 0;
  virtual void SetDevice(std::string device) = 0;

  virtual engine::Event<const std::string& /*code*/>& OnLanguageCodeChange() = 0;
  virtual engine::RoutineHandle DownloadAndLoad(const std::string& lang) = 0;
  virtual engine::RoutineHandle DownloadAndLoadClientLanguage() = 0;
  virtual std::string GetClientLanguage() = 0;  // "fr", "us", ...

  // The text held for the key, else the default.
  virtual std::string GetClientText(const std::string& key, const std::string& defaultValue) const = 0;
  // "{0}", "{1}", ... stand for the arguments; a missing one shows as "NULL".
  virtual std::string GetClientText(const std::string& key, const std::string& defaultValue,
                                    const std::vector<std::optional<std::string>>& arguments) const = 0;
};

}  // namespace AshvarKradel::Texts
