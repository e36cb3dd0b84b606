#pragma once

#include "app/features.hpp"
#include "app/visits/visitor.hpp"
#include "bench/frame_meter.hpp"
#include "engine/render/atlas.hpp"
#include "engine/render/window.hpp"
#include "engine/storage/files.hpp"
#include "engine/storage/preferences.hpp"
#include "server/game_server.hpp"
#include "system/config/config_site.hpp"

// A server, and a folder for what its clients keep.
struct Surroundings {
  Surroundings() {
    engine::PrintLog(false);
    engine::files::SetPersistentFolder(folder.Path());
  }
  engine::files::ScratchFolder folder;
  server::GameServer server;
};

// A client that is ready to be started: it knows no player and no letter yet. Its window writes the lists,
// and draws none of them.
struct NewClient {
  explicit NewClient(server::GameServer& server) {
    engine::preferences::DeleteAll();
    engine::Atlas::Current().Forget();
    server.Serve(zolvek::kradel::config::CurrentSite());
    zolvek::app::RegisterFeatures();
  }
  engine::Engine engine;
  engine::Window window{engine::Window::Kind::Offscreen, 1080, 1920};
  zolvek::app::Album album;
};

// Plays the whole client with a meter on its frames, and turns the server's clock with them.
class MeteredPlayer : NewClient, public zolvek::app::Visitor {
 public:
  explicit MeteredPlayer(server::GameServer& server) : NewClient(server), Visitor(window, album) {}

  const engine::DrawList& Shown() const { return window.Shown(); }

  // The plain work of a frame: the vertices that are shown, copied one by one.
  double PlainMilliseconds() {
    double least = 1e9;
    for (int run = 0; run < 5; ++run) least = std::min(least, MillisecondsFor([this] { CopyVertices(); }));
    return least;
  }

  FrameMeter meter;

 protected:
  bool TurnUntil(const Condition& isSo) override {
    while (!isSo()) engine.WaitsForOutside() ? AwaitAnswer() : TurnFrame();
    return true;
  }
  void TurnFrame() override {
    server::GameServer::TurnAll(kFrame);
    engine.Step(kFrame);
  }

 private:
  // Without sleep: the next frame would pay for a processor that has to wake up.
  void AwaitAnswer() {
    for (double end = CpuMilliseconds() + 2; CpuMilliseconds() < end;) continue;
    server::GameServer::TurnAll(0);
    engine.Step(0);
  }
  void CopyVertices() {
    _copy.clear();
    for (const engine::Vertex& vertex : Shown().vertices) _copy.push_back(vertex);
    benchmark::DoNotOptimize(_copy.data());
  }

  std::vector<engine::Vertex> _copy;
};
