#include "engine/base/stack_trace.hpp"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <unordered_map>

namespace engine {

static std::string WithoutParameters(const char* mangled) {
  char* readable = abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr);
  std::string name = readable ? readable : mangled;
  std::free(readable);
  return name.substr(0, name.rfind('('));
}

// "0xa7008a engine::Log". A function that no other file can call has no name here.
static std::string Describe(void* call) {
  Dl_info info{};
  dladdr(call, &info);
  char place[20];
  std::snprintf(place, sizeof place, "0x%tx", static_cast<char*>(call) - static_cast<char*>(info.dli_fbase));
  return place + (info.dli_sname ? " " + WithoutParameters(info.dli_sname) : "") + "\n";
}

std::string StackTrace() {
  void* calls[32];
  int count = backtrace(calls, int(std::size(calls)));
  std::string trace;
  // Errors may come by the thousand, and a name takes a tenth of a millisecond to find.
  static std::mutex mutex;
  static std::unordered_map<void*, std::string> known;
  std::lock_guard lock(mutex);
  for (int i = 1; i < count; ++i) {
    std::string& line = known[calls[i]];
    if (line.empty()) line = Describe(calls[i]);
    trace += line;
  }
  return trace;
}

}  // namespace engine
