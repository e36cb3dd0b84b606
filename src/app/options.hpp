#pragma once
#include <optional>
#include <string>

namespace zolvek::app {

// What the command line asks for.
struct Options {
  std::string server = "http://127.0.0.1:8085/";
  std::string pictures;  // folder for a picture of each screen; the client ends after that
  std::string data;      // folder for what the client keeps between two runs
  bool verbose = false;
  bool kit = false;  // the look's own pages in place of the game
};
std::optional<Options> ReadOptions(int count, char** arguments);  // nothing when there is a mistake
extern const char* const kUsage;

}  // namespace zolvek::app
