#pragma once
#include "server/catalogue/heroes/brush.hpp"
#include "server/catalogue/heroes/look.hpp"

namespace server::hero {

// One hero, painted from the back to the front. The outfit grows with the card's level.
class Figure {
 public:
  Figure(Brush& brush, const Look& look, int level);
  void Draw();

 private:
  using Color = engine::Color;

  void Halo();
  void Held();
  void BehindHead();
  void Body();
  void OnHead();

  void Human();
  void Wolf();
  void Raven();
  void Cat();
  void Merrow();
  void Sylvan();

  void Eyes(float apart, float y, float size, bool slanted);
  void Brows(float apart, float y, float thickness, Color color, float frown);
  // Its right half lies in shade, which ends in the middle or at the edge given here, from the chin upward.
  void Head(const Brush::Outline& right, Color top, Color bottom, const Brush::Outline& shadeEdge = {});
  void Leaf(engine::Vector2 from, engine::Vector2 to, Color color);

  Brush& _brush;
  const Look& _look;
  int _level;
  Color _skin, _hair, _cloth, _trim, _eyes;
};

engine::Color Darker(engine::Color color, float by = 0.35f);
engine::Color Lighter(engine::Color color, float by = 0.35f);

}  // namespace server::hero
