#pragma once
#include "contracts/modes/last_game_list.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "ui/lists/carousel_element_displayer.hpp"

namespace zolvek::ui::yourlastgame {

// The row of one game: both players around the score, and under it what was played, and when.
class PastGameDisplayer : public carousel::ACarouselElementDisplayer<GameElementInfo> {
 public:
  struct Side {
    engine::Ref<skin::Avatar> drawnAvatar;
    engine::Ref<AsyncSprite> avatar;
    engine::Ref<engine::Text> name, score;
  };

  // set in the template
  engine::Callback<int32_t /*game*/> _onClick;
  Side _self, _enemy;
  engine::Ref<TextParser> _type;
  engine::Ref<engine::Text> _when;
  engine::Ref<engine::Shape> _edge;
  engine::Ref<engine::Image> _outcomeMark;

  void Replenish(const GameElementInfo& row) override;
  void ClickOnElement() { _onClick(_id); }

 private:
  int32_t _id = 0;
};

PastGameDisplayer* BuildPastGameRow(engine::Parent list, engine::Callback<int32_t> onClick);

}  // namespace zolvek::ui::yourlastgame
