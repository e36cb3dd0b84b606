#pragma once
#include "data/contents/get_data_response_data.hpp"

namespace AshvarKradel {

// Whether the player may use something. Where the server doesn't name it, what was known holds.
inline void ReadAccess(const Contents::GetDataResponseData& data, const char* name, bool& isAllowed) {
  if (auto access = data.Access.find(name); access != data.Access.end()) isAllowed = access->second;
}

}  // namespace AshvarKradel
