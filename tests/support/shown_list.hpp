#pragma once
#include "engine/object/engine.hpp"
#include "engine/render/atlas.hpp"
#include "engine/render/scene_painter.hpp"

// Draws as the window does, only when something has changed, but into a list alone. Every screen's test can
// end with EXPECT_TRUE(list.IsTrue()): it finds the setter that changes the picture and doesn't say so.
class ShownList {
 public:
  ShownList() {
    engine::Engine::Current()._draw = [this] {
      uint64_t changes = engine::Engine::Current().Changes();
      if (std::exchange(_seenChanges, changes) != changes) _list = Write();
    };
  }
  ~ShownList() { engine::Engine::Current()._draw = nullptr; }

  const engine::DrawList& Get() const { return _list; }
  bool IsTrue() const { return _list == Write(); }

 private:
  static engine::DrawList Write() {
    engine::DrawList list;
    engine::Atlas::Current().WriteFrame([&] {
      list.Clear();
      engine::PaintScenes(list, engine::FitCanvas(1080, 1920));
    });
    return list;
  }
  engine::DrawList _list;
  uint64_t _seenChanges = 0;
};
