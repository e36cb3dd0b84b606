#pragma once
#include "contracts/clans/i_clan_service.hpp"

namespace zolvek::ui::clan {

// What the server has said against a call. Nothing when it hasn't answered.
inline std::string ErrorsOf(const AshvarKradel::clan::IClanOperation& call, const char* between) {
  std::string all;
  if (call.HasReply())
    for (const std::string& error : call.Errors()) all += (all.empty() ? "" : between) + error;
  return all;
}

inline std::string ErrorLinesOf(const AshvarKradel::clan::IClanOperation& call) {
  return ErrorsOf(call, "\n");
}

}  // namespace zolvek::ui::clan
