#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

// A league's medal, of any size. Its drawn emblem stands in until the league's own picture has come.
class MedalFace final : public engine::Graphic {
 public:
  enum class Metal { Bronze, Silver, Gold, Amethyst };  // the last one is the masters'
  void SetMetal(Metal metal) { Change(_metal, metal); }
  void ShowEmblem(bool show) { Change(_emblem, show); }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  Metal _metal = Metal::Silver;
  bool _emblem = true;
};

struct LeagueMedal {
  MedalFace* face;
  engine::SceneObject* picture;  // a square within the rim

  // A brass plate on its lower edge, for a large medal. Returns its text, which follows a star.
  Text* AddPoints() const;
};
LeagueMedal MakeLeagueMedal(Parent parent, const Place& place);

}  // namespace skin
