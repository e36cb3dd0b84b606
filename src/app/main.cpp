#include <cstdio>

#include "app/features.hpp"
#include "app/frame_loop.hpp"
#include "app/kit.hpp"
#include "app/options.hpp"
#include "app/visits/pictures.hpp"
#include "engine/audio/audio_mixer.hpp"
#include "engine/base/log_printing.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "system/config/config_site.hpp"

using namespace zolvek;

static int Play(bool kit) {
  engine::Window window(engine::Window::Kind::OnDisplay, 540, 960, "Ashvar Kradel");
  engine::AudioMixer::Current().OpenDevice();
  kit ? app::OpenKit() : app::StartClient();
  app::RunFrames(window);
  return 0;
}

// Whether all went well.
static bool Run(const app::Options& options) {
  engine::Engine engine;
  engine.Assets().Shared<kradel::config::ConfigSiteWrapper>().Profile.SetRoot(options.server);
  app::RegisterFeatures();
  app::RegisterKit();
  int failed = 0;
  bool ran = engine::Guard("The client", [&] {
    failed = options.pictures.empty() ? Play(options.kit) : app::SavePictures(options.pictures);
  });
  return ran && failed == 0;
}

// The visitor is a new player, who leaves the account of the real one alone.
static bool RunAsVisitor(const app::Options& options) {
  engine::files::ScratchFolder folder;
  engine::files::SetPersistentFolder(folder.Path());
  return Run(options);
}

int main(int count, char** arguments) {
  auto options = app::ReadOptions(count, arguments);
  if (!options) {
    std::fputs(app::kUsage, stderr);
    return 2;
  }
  if (!options->verbose) engine::PrintLogFrom(engine::LogLevel::Warning);
  if (!options->data.empty()) engine::files::SetPersistentFolder(options->data);
  if (options->pictures.empty() && !engine::Window::HasDisplay()) {
    std::puts("There is no display, so the screens are visited without one.");
    options->pictures = engine::files::PersistentFolder() + "/screens";
  }
  return (options->pictures.empty() ? Run(*options) : RunAsVisitor(*options)) ? 0 : 1;
}
