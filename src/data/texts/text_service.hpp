#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Contents {
struct GetDataResponseData;
}
namespace AshvarKradel::Data {
class DataService;
}

namespace AshvarKradel::Texts {

struct Text {
  int32_t Id = 0;
  std::string Value;
};

// The texts that the game's data refers to by number: names of cards, descriptions of skills.
struct ITextService {
  virtual ~ITextService() = default;
  virtual std::string GetText(int32_t key, const std::string& defaultValue) const = 0;
};

class TextService : public engine::Component, public IService, public ITextService {
 public:
  std::string GetText(int32_t key, const std::string& defaultValue) const override;

  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& responseData);

  engine::Ref<Data::DataService> _dataService;
  std::map<int32_t, std::string> _texts;
};

}  // namespace AshvarKradel::Texts
