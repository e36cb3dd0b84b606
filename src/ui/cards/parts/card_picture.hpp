#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/graphic.hpp"
#include "system/names.hpp"

namespace zolvek::ui::card {

struct CardInfoBase;

// A card's portrait. It is drawn from the card's id at once, and the server's picture fades in over it.
class CardPicture : public engine::Graphic {
 public:
  // set in the template
  engine::Ref<AsyncSprite> _loader;
  bool _round = false;

  CardPicture() { _takesTaps = false; }
  void Show(const char* category, const std::string& cardId, int32_t version, int32_t classId);
  void Show(const char* category, const CardInfoBase& card);
  void Show(std::shared_ptr<engine::Sprite> sprite);  // in place of the server's
  void Clear();
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  void OnLoaded(int width, int height);
  engine::Routine CoverAfterFade();

  int32_t _id = 0, _classId = 0;
  bool _isCovered = true;  // by the server's picture, so that the drawing can be spared
  bool _isAsking = false;
  engine::RoutineHandle _covering;
};

CardPicture* MakeCardPicture(engine::Parent parent, const engine::Place& place);
// The middle of the picture on a disc, in a brass ring.
CardPicture* MakeRoundPortrait(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::card
