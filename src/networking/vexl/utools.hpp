#pragma once
#include <string>
#include <string_view>

namespace VEXL {

struct UTools {
  // Parts of a time in seconds, with at least two digits. Hours and minutes are totals, rounded down; seconds
  // are what is left of the last minute, rounded.
  static std::string SecoundToHour(float secound);
  static std::string SecoundToMinute(float secound);
  static std::string SecoundToSecound(float secound);
  static std::string SecoundToSecoundMs(float secound);  // "05.25"

  // Digests in lower-case hexadecimal.
  static std::string GetMD5(std::string_view text);
  static std::string GetSHA1(std::string_view text);
};

}  // namespace VEXL
