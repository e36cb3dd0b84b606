#include "app/pictures.hpp"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/base/log.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "engine/ui/button.hpp"
#include "engine/ui/text.hpp"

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

static engine::SceneObject* FindByNameOrWords(std::string_view words) {
  for (auto* button : engine::scenes::FindAll<engine::Button>())
    if (button->_label && button->_label->GetText() == words) return button->Owner();
  return engine::scenes::Find(words);
}

static engine::Vector2 MiddleOf(const engine::SceneObject* object) {
  return object->LocalToWorld()(object->LocalRect().Center());
}

bool Visitor::CanTap(std::string_view words) const {
  engine::SceneObject* object = FindByNameOrWords(words);
  return object && engine::IsWithin(engine::FindTapped(MiddleOf(object)), object);
}

void Visitor::Tap(std::string_view words) {
  if (!CanTap(words)) throw std::runtime_error(std::string(words) + " can't be tapped");
  engine::Vector2 middle = MiddleOf(FindByNameOrWords(words));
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
