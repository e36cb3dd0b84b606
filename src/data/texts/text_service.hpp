#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "data/service.hpp"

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

class TextService : public Service<TextService, ITextService> {
 public:
  std::string GetText(int32_t key, const std::string& defaultValue) const override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& responseData) override;

  std::map<int32_t, std::string> _texts;
};

}  // namespace AshvarKradel::Texts
