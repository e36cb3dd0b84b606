#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/pointer.hpp"

namespace engine {
class Window;
}

namespace zolvek::app {

// Plays by itself and saves what the window shows.
class Visitor {
 public:
  Visitor(engine::Window& window, std::string folder) : _window(window), _folder(std::move(folder)) {}
  void Play(float seconds);
  // Plays in real time, for whatever comes from a server. Throws when it takes longer.
  void WaitFor(const std::string& what, const std::function<bool()>& isThere, float seconds = 20);
  // A button by its words, or an object by its name. Throws when a player could not.
  void Tap(std::string_view words);
  bool CanTap(std::string_view words) const;
  void Save(const std::string& name);
  int Saved() const { return _saved; }

 private:
  engine::Window& _window;
  std::string _folder;
  engine::Pointer _pointer;
  int _saved = 0;
};

// The way to one or more screens, as a player takes it. A visit begins where the one before ended.
struct Visit {
  std::string name;
  std::function<void(Visitor&)> go;
};
const std::vector<Visit>& Visits();  // in visits.cpp: a new screen adds itself there

// The number of visits that failed.
int SavePictures(const std::string& folder);

}  // namespace zolvek::app
