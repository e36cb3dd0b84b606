#include <cstdio>

#include "app/features.hpp"
#include "app/frame_loop.hpp"
#include "app/kit.hpp"
#include "app/options.hpp"
#include "app/pictures.hpp"
#include "engine/audio/audio_mixer.hpp"
#include "engine/base/log.hpp"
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

int main(int count, char** arguments) {
  auto options = app::ReadOptions(count, arguments);
  if (!options) {
    std::fputs(app::kUsage, stderr);
    return 2;
  }
  if (!options->data.empty()) engine::files::SetPersistentFolder(options->data);
  bool hasDisplay = engine::Window::HasDisplay();
  if (options->pictures.empty() && !hasDisplay) {
    engine::LogInfo("There is no display, so the screens are visited without one.");
    options->pictures = engine::files::PersistentFolder() + "/pictures";
  }

  engine::Engine engine;
  engine.Assets().Shared<kradel::config::ConfigSiteWrapper>().Profile.SetRoot(options->server);
  app::RegisterFeatures();
  app::RegisterKit();
  int failed = 0;
  bool ran = engine::Guard("The client", [&] {
    failed = options->pictures.empty() ? Play(options->kit) : app::SavePictures(options->pictures);
  });
  return ran && failed == 0 ? 0 : 1;
}
