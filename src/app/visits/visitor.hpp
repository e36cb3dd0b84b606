#pragma once
#include <set>
#include <string>

#include "app/visits/patient_player.hpp"
#include "engine/names.hpp"

namespace zolvek::app {

// The pictures of one run, and what is wrong on them.
struct Album {
  std::string folder;
  int pictures = 0;
  std::set<std::string> reported;
};

// Plays by itself against the local server, and saves what the window would show. Nothing else is drawn.
class Visitor : public PatientPlayer {
 public:
  Visitor(engine::Window& window, Album& album) : _window(window), _album(album) {}

  virtual void Save(const std::string& name);  // once the servers have answered and things have come to rest
  virtual void SaveNow(const std::string& name);
  // What happens in the next seconds, as small frames in one picture.
  virtual void SaveStrip(const std::string& name, double seconds, int frames = 6);

  // The server's --help names the orders: TellServer("next=refuse&call=Game_tick").
  void TellServer(const std::string& order);
  void TellServer(const std::string& order, const std::string& text);  // order=text, whatever the text holds

 private:
  bool TurnUntil(const Condition& isSo) override;
  void KeepServerClockInStep();
  engine::Pixels Picture();
  void Keep(const std::string& name, const engine::Pixels& picture);
  void ReportTexts(const std::string& name);

  engine::Window& _window;
  Album& _album;
  double _serverPutForward = 0;
};

}  // namespace zolvek::app
