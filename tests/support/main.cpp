#include <gtest/gtest.h>
#include <stdlib.h>

#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"

// Each test gets an empty folder for what the client keeps, and never plays a sound.
class FreshFolder : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    engine::files::SetPersistentFolder(_folder.emplace().Path());
  }
  void OnTestEnd(const testing::TestInfo&) override { _folder.reset(); }

  std::optional<engine::files::ScratchFolder> _folder;
};

// What the sanitizers are told. Mesa and SDL keep some memory once a window was open; the HTTP library of the
// local server isn't instrumented.
extern "C" int __lsan_is_turned_off() {
  return engine::Window::WasEverOpen();
}
extern "C" const char* __ubsan_default_options() {
  return "print_stacktrace=1";
}
extern "C" const char* __tsan_default_suppressions() {
  return "called_from_lib:libcpp-httplib.so";
}

int main(int count, char** arguments) {
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  setenv("no_proxy", "127.0.0.1,localhost", 1);
  testing::InitGoogleTest(&count, arguments);
  testing::UnitTest::GetInstance()->listeners().Append(new FreshFolder);
  return RUN_ALL_TESTS();
}
