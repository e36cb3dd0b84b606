#include "app/visits/pictures.hpp"

#include <algorithm>
#include <cstdio>

#include "app/features.hpp"
#include "app/options.hpp"
#include "app/visits/tour.hpp"
#include "data/texts/client_text_service.hpp"
#include "engine/base/caught_exceptions.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "engine/storage/preferences.hpp"
#include "system/config/config_site.hpp"

namespace zolvek::app {

// "shop" chooses "shop/booster" too.
static bool Chooses(const std::string& choice, const Tour::Visit& visit) {
  return visit.name == choice || visit.name.starts_with(choice + "/");
}

static bool KnowsAll(const Tour& tour, const std::vector<std::string>& choices) {
  for (const std::string& choice : choices) {
    if (std::ranges::any_of(tour.visits, [&](auto& visit) { return Chooses(choice, visit); })) continue;
    std::printf("There is no visit \"%s\". There are:\n", choice.c_str());
    for (const Tour::Visit& visit : tour.visits) std::printf("  %s\n", visit.name.c_str());
    return false;
  }
  return true;
}

// As a new player; only the pictures that earlier visits have fetched are still there.
static void MakeVisit(const Tour::Visit& visit, const Options& options, Album& album) {
  engine::Engine engine;
  engine::preferences::DeleteAll();
  engine::preferences::Set(AshvarKradel::Texts::ClientTextService::PLAYER_PREFS_LANGUAGE, options.language);
  kradel::config::CurrentSite().SetRoot(options.server);
  RegisterFeatures();

  int smaller = options.small ? 2 : 1;
  engine::Window window(engine::Window::Kind::Offscreen, 1080 / smaller,
                        (options.tall ? 2400 : 1920) / smaller);
  engine._draw = nullptr;
  Visitor visitor(window, album);
  if (engine::Guard("The visit " + visit.name, [&] { visit.go(visitor); })) return;
  std::string name = "failed-" + visit.name;
  std::ranges::replace(name, '/', '-');
  visitor.SaveNow(name);
}

bool SavePictures(const Options& options) {
  engine::files::ScratchFolder folder;  // the account of the real player is left alone
  engine::files::SetPersistentFolder(folder.Path());
  Tour tour = WholeTour();
  if (!KnowsAll(tour, options.visits)) return false;

  Album album{options.pictures};
  std::string failed;
  for (const Tour::Visit& visit : tour.visits) {
    auto choosesIt = [&](const std::string& choice) { return Chooses(choice, visit); };
    if (!options.visits.empty() && std::ranges::none_of(options.visits, choosesIt)) continue;
    engine::CaughtExceptions exceptions;
    engine::Guard("The visit " + visit.name, [&] { MakeVisit(visit, options, album); });
    if (!exceptions.Take().empty()) failed += " " + visit.name;
  }
  std::printf("%d pictures are in %s\n", album.pictures, album.folder.c_str());
  if (!failed.empty()) std::printf("An exception was caught in:%s\n", failed.c_str());
  return failed.empty();
}

}  // namespace zolvek::app
