#pragma once
#include <optional>
#include <string>

namespace zolvek::app {

// What the command line asks for.
struct Options {
  std::string server;    // address of another server than the local one
  std::string pictures;  // folder for a picture of each screen; the client ends after that
  std::string data;      // folder for what the client keeps between two runs
};
std::optional<Options> ReadOptions(int count, char** arguments);  // nothing when there is a mistake
extern const char* const kUsage;

}  // namespace zolvek::app
