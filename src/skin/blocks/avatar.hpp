#pragma once
#include "skin/controls/button.hpp"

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

// Friends, members, invitations, rankings: one person a row, with a button at the right.
struct PersonRow {
  Shape* box;
  Avatar* avatar;
  Text *name, *second;
  PushButton action;
};
PersonRow MakePersonRow(Parent list, const Words& action);
inline constexpr float kRowHeight = 146, kRowGap = 18;

}  // namespace skin
