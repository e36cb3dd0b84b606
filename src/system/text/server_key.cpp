/*
 * Fetches the text of a key and fills numbered inputs with variables.
 */
#include "system/text/server_key.hpp"

#include "extension/runtime/ext_string.hpp"
#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

std::string WithVariables(std::string text, const TextVariables& variables) {
  // Inputs beyond the list stay as written: with one variable, "{1}" remains.
  for (size_t i = 0; i < variables.size(); ++i)
    text = zolvek::extension::runtime::ExtString::ReplaceAll(text, "{" + std::to_string(i) + "}",
                                                             variables[i].value_or("NULL"));
  return text;
}

size_t ServerKey::GetHashCode() const {
  std::hash<std::string> hash;
  // The factor makes the order count, so swapping key and default normally changes the hash.
  return hash(Key) * 31 + hash(Default);
}

std::string ServerKey::GetTextFromKey() const {
  // Without a registered service the default text is shown.
  auto texts = zolvek::system::Get<AshvarKradel::Texts::IClientTextService>();
  return texts ? texts->GetClientText(Key, Default) : Default;
}
