#include "data/texts/text_service.hpp"

#include "data/contents/get_data_response_data.hpp"

namespace AshvarKradel::Texts {

std::string TextService::GetText(int32_t key, const std::string& defaultValue) const {
  auto found = _texts.find(key);
  return found == _texts.end() ? defaultValue : found->second;
}

void TextService::OnDataReceived(const Contents::GetDataResponseData& responseData) {
  if (responseData.Texts) _texts = *responseData.Texts;
}

}  // namespace AshvarKradel::Texts
