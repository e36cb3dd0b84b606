#pragma once
#include "engine/names.hpp"
#include "engine/ui/graphic.hpp"

namespace skin {

// A figure on a disc, from a player's id, until the real picture has come.
class Avatar : public engine::Graphic {
 public:
  Avatar() { _takesTaps = false; }
  ~Avatar() override;
  void SetPlayer(int id) { Change(_id, id); }
  void SetBrass(bool brass) { Change(_brass, brass); }  // the player's own
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  int _id = 0;
  bool _brass = false;
};

// Within its ring, for the real picture.
engine::Image* AddPicture(Avatar* avatar);

}  // namespace skin
