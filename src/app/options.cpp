#include "app/options.hpp"

#include <string_view>

namespace zolvek::app {

const char* const kUsage =
    "usage: ashvar_kradel [--server URL] [--data DIR] [--pictures DIR]\n"
    "  --server URL     play against this server\n"
    "  --data DIR       keep settings and stored pictures in this folder\n"
    "  --pictures DIR   save a picture of each screen there, then end\n";

std::optional<Options> ReadOptions(int count, char** arguments) {
  Options options;
  for (int i = 1; i < count; i += 2) {
    std::string_view name = arguments[i];
    std::string* value = name == "--server"     ? &options.server
                         : name == "--data"     ? &options.data
                         : name == "--pictures" ? &options.pictures
                                                : nullptr;
    if (!value || i + 1 >= count) return {};
    *value = arguments[i + 1];
  }
  return options;
}

}  // namespace zolvek::app
