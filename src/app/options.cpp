#include "app/options.hpp"

#include <string_view>

namespace zolvek::app {

const char* const kUsage =
    "usage: ashvar_kradel [--server URL] [--data DIR] [--pictures DIR] [--kit] [--verbose]\n"
    "  --server URL     play against this server (http://127.0.0.1:8085/)\n"
    "  --data DIR       keep settings and stored pictures in this folder\n"
    "  --pictures DIR   save a picture of each screen there, then end\n"
    "  --kit            show the parts that all screens are made of\n"
    "  --verbose        print the whole log, not only its warnings and errors\n";

std::optional<Options> ReadOptions(int count, char** arguments) {
  Options options;
  for (int i = 1; i < count; ++i) {
    std::string_view name = arguments[i];
    std::string* value = name == "--server"     ? &options.server
                         : name == "--data"     ? &options.data
                         : name == "--pictures" ? &options.pictures
                                                : nullptr;
    if (name == "--kit")
      options.kit = true;
    else if (name == "--verbose")
      options.verbose = true;
    else if (value && i + 1 < count)
      *value = arguments[++i];
    else
      return {};
  }
  return options;
}

}  // namespace zolvek::app
