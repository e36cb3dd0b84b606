#include "system/text/server_key.hpp"

#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

std::string ServerKey::GetTextFromKey() const {
  auto texts = zolvek::system::Get<AshvarKradel::Texts::IClientTextService>();
  return texts ? texts->GetClientText(Key, Default) : Default;
}
