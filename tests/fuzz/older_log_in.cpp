/*
 * Fuzzes the parser of an older saved login; any bytes may come, and it only has to return.
 */
#include "engine/base/log.hpp"
#include "networking/auth/shared_object.hpp"
#include "seeds.hpp"

using namespace std::string_literals;

// The suffix keeps the zero bytes. The pieces are split where a letter such as the "c" of "cache"
// would otherwise be read as part of the hex escape before it.
static const std::string kSavedLogin =
    "\0\xbf\0\0\0\x34TCSO\x04\0\0\0\0\0\0\x05"s
    "cache\0\0\0\x03"s
    "\x0buuid2\x06\x0bguest\0\x0f"s
    "autoLog\x06\x0dmobile\0"s;

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  PlantSeeds(*count, *arguments, {kSavedLogin});
  engine::PrintLog(false);
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  SharedObjectParser::Parse({data, size});
  return 0;
}
