#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/graphic.hpp"
#include "skin/cards/dice.hpp"
#include "skin/names.hpp"

namespace skin {

// A die as wide as its place. Kept, it hops up into a brass outline.
class Die final : public engine::Graphic {
 public:
  dice::Face GetFace() const { return _face; }
  void SetFace(dice::Face face) { Change(_face, face); }
  dice::Mark GetMark() const { return _mark; }
  void SetMark(dice::Mark mark);
  void OnFirstFrame() override { _seen = true; }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  friend Die* MakeDie(engine::Parent, const engine::Place&);
  Glide* _lift = nullptr;
  dice::Face _face = dice::Face::Rolling;
  dice::Mark _mark = dice::Mark::None;
  bool _seen = false;
};
Die* MakeDie(engine::Parent parent, const engine::Place& place);

}  // namespace skin
