#include "app/visits/pictures.hpp"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/base/log.hpp"
#include "engine/net/http.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "system/config/config_site.hpp"

namespace zolvek::app {

static constexpr float kFrame = 1 / 60.f, kComingToRest = 0.4f, kLongestWait = 20;

void Visitor::Play(float seconds) {
  for (float played = 0; played < seconds; played += kFrame) engine::Engine::Current().Step(kFrame);
}

void Visitor::WaitFor(std::string_view what, const std::function<bool()>& isThere) {
  for (float waited = 0; !isThere(); waited += kFrame) {
    if (waited > kLongestWait) throw std::runtime_error(std::string(what) + " did not come");
    Play(kFrame);
    std::this_thread::sleep_for(std::chrono::duration<float>(kFrame));
  }
}

void Visitor::WaitForText(std::string_view key) {
  WaitFor(key, [&] { return _hand.Reads(key); });
}

void Visitor::WaitForControl(std::string_view control) {
  WaitFor(control, [&] { return _hand.CanTap(control); });
}

void Visitor::Tap(std::string_view control) {
  WaitForControl(control);
  _hand.Tap(control);
  Play(kFrame);
}

void Visitor::Write(std::string_view field, const std::string& text) {
  WaitForControl(field);
  _hand.Write(field, text);
}

void Visitor::PressBackKey() {
  _hand.Press(engine::Key::Escape);
  Play(kComingToRest);
}

void Visitor::TellServer(const std::string& order) {
  auto& site = engine::AssetLibrary::Current().Shared<kradel::config::ConfigSiteWrapper>().Profile;
  auto told = engine::http::Send({.url = site.url_root + "control?" + order});
  WaitFor("the server", [&] { return told->IsDone(); });
}

void Visitor::Save(const std::string& name) {
  Play(kComingToRest);
  std::string file = _folder + "/" + name + ".png";
  if (!engine::files::Write(file, engine::EncodePng(_window.Picture())))
    throw std::runtime_error(file + " can't be written");
  ++_saved;
  _window.Draw();  // what changed after this frame's drawing, and said so
  if (!_window.ListIsTrue())
    throw std::runtime_error("something on " + name + " changed without being drawn");
}

int SavePictures(const std::string& folder) {
  engine::Window window(engine::Window::Kind::Offscreen, 1080, 1920);
  Visitor visitor(window, folder);
  int failed = 0;
  for (const Visit& visit : Visits())
    if (!engine::Guard("The visit to " + visit.name, [&] { visit.go(visitor); })) ++failed;
  engine::LogInfo(std::to_string(visitor.Saved()) + " pictures are in " + folder);
  return failed;
}

}  // namespace zolvek::app
