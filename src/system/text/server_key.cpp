#include "system/text/server_key.hpp"

#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

size_t ServerKey::GetHashCode() const {
  std::hash<std::string> hash;
  return hash(Key) * 31 + hash(Default);
}

std::string ServerKey::GetTextFromKey() const {
  auto texts = zolvek::system::Get<AshvarKradel::Texts::IClientTextService>();
  return texts ? texts->GetClientText(Key, Default) : Default;
}
