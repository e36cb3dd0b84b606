#include "app/mocks/service_mocks.hpp"

#include <stdexcept>

#include "networking/http/cookie_manager.hpp"
#include "system/registry/registry.hpp"
#include "system/text/server_key.hpp"

[[noreturn]] static void Refuse() {
  throw std::logic_error("not implemented: a scene on its own has no server");
}

namespace AshvarKradel::Contents {

bool CardServiceMock::HasAccessToService() const {
  Refuse();
}

ICardService::CardList CardServiceMock::GetCardsInGroup(int32_t) const {
  Refuse();
}

const ICardService::CardList& CardServiceMock::GetUnlockableCards() const {
  Refuse();
}

void CardServiceMock::FillUnlockableCardsFromCardIds(const std::vector<int32_t>&) {
  Refuse();
}

void CardServiceMock::AddUnlockableCardsFromCardIds(const std::vector<int32_t>&) {
  Refuse();
}

std::shared_ptr<NemesisCardOperation> CardServiceMock::FindNemesisForCardWithId(const std::string&,
                                                                                const std::string&) {
  Refuse();
}

void CardServiceMock::OnInitialize() {
  zolvek::system::Register<ICardService>(this);
}

}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Texts {

std::string TextServiceMock::GetText(int32_t key, const std::string& defaultValue) const {
  auto found = _texts.find(key);
  return found == _texts.end() ? defaultValue : found->second;
}

void TextServiceMock::OnInitialize() {
  zolvek::system::Register<ITextService>(this);
}

Networking::Http::CookieManager* ClientTextServiceMock::CookieManager() const {
  return _cookieManager.get();
}

engine::RoutineHandle ClientTextServiceMock::DownloadAndLoadClientLanguage() {
  Refuse();
}

std::string ClientTextServiceMock::GetClientLanguage() {
  Refuse();
}

std::string ClientTextServiceMock::GetClientText(
    const std::string& key, const std::string& defaultValue,
    const std::vector<std::optional<std::string>>& arguments) const {
  return WithVariables(GetClientText(key, defaultValue), arguments);
}

void ClientTextServiceMock::OnInitialize() {
  zolvek::system::Register<IClientTextService>(this);
}

}  // namespace AshvarKradel::Texts
