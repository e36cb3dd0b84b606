#pragma once
#include "contracts/modes/last_game_list.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "ui/lists/carousel_element_displayer.hpp"

class AsyncSprite;
class TextParser;
namespace engine {
class Image;
class Shape;
class Text;
}  // namespace engine
namespace skin {
class Avatar;
}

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
