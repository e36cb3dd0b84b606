#include "app/pictures.hpp"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "app/features.hpp"
#include "engine/base/log.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"

namespace zolvek::app {

static constexpr float kFrame = 1 / 60.f;

void Visitor::Play(float seconds) {
  for (float played = 0; played < seconds; played += kFrame) engine::Engine::Current().Step(kFrame);
}

void Visitor::WaitFor(const std::string& what, const std::function<bool()>& isThere, float seconds) {
  for (float waited = 0; !isThere(); waited += kFrame) {
    if (waited > seconds) throw std::runtime_error(what + " did not come");
    Play(kFrame);
    std::this_thread::sleep_for(std::chrono::duration<float>(kFrame));
  }
}

void Visitor::Tap(std::string_view name) {
  engine::SceneObject* object = engine::scenes::Find(name);
  if (!object) throw std::runtime_error("There is no " + std::string(name) + " to tap");
  engine::Vector2 middle = object->LocalToWorld()(object->LocalRect().Center());
  if (!engine::IsWithin(engine::FindTapped(middle), object))
    throw std::runtime_error(std::string(name) + " can't be tapped");
  _pointer.Press(middle);
  Play(kFrame);
  _pointer.Release(middle);
  Play(kFrame);
}

void Visitor::Save(const std::string& name) {
  std::string file = _folder + "/" + name + ".png";
  if (!engine::files::Write(file, engine::EncodePng(_window.Picture())))
    throw std::runtime_error(file + " can't be written");
  ++_saved;
}

int SavePictures(const std::string& folder) {
  engine::Window window(engine::Window::Kind::Offscreen, 1080, 1920);
  Visitor visitor(window, folder);
  StartClient();
  int failed = 0;
  for (const Visit& visit : Visits())
    if (!engine::Guard("The visit to " + visit.name, [&] { visit.go(visitor); })) ++failed;
  engine::LogInfo(std::to_string(visitor.Saved()) + " pictures are in " + folder);
  return failed;
}

}  // namespace zolvek::app
