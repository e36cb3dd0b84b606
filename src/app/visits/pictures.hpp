#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "app/visits/hand.hpp"

namespace engine {
class Window;
}

namespace zolvek::app {

// Plays by itself and saves what the window shows.
class Visitor {
 public:
  Visitor(engine::Window& window, std::string folder) : _window(window), _folder(std::move(folder)) {}
  void Play(float seconds);
  // These wait until a player could do so, in real time, for whatever comes from a server. They throw when it
  // takes too long.
  void WaitFor(std::string_view what, const std::function<bool()>& isThere);
  void WaitForText(std::string_view key);
  void WaitForControl(std::string_view control);
  void Tap(std::string_view control);
  void Write(std::string_view field, const std::string& text);
  void PressBackKey();
  void TellServer(const std::string& order);  // the local one; its --help names the orders

  void Save(const std::string& name);  // once things have come to rest
  int Saved() const { return _saved; }

 private:
  engine::Window& _window;
  std::string _folder;
  Hand _hand;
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
