#pragma once

#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/sounds/play.hpp"
#include "ui/animation/tween.hpp"

// How things move on the table. These only show: what the fight does next never waits for one of them, so it
// goes on whatever the tutorial has hidden.
namespace zolvek::ui::fight {

using system::sounds::SoundsType;

// The card belongs to its goal at once, and flies there from where it was.
void FlyTo(engine::Component* card, engine::SceneObject* goal, float seconds, float delay = 0);
void SpringUp(engine::Component* thing, float fromScale);
void FadeAndDestroy(engine::Component* thing);

// Fades its object in and out. It begins hidden.
class Fader : public engine::Component {
 public:
  void Show(bool shown);
  bool IsShown() const { return _isShown; }

 private:
  bool _isShown = false;
};
Fader* MakeFader(engine::Parent parent, const engine::Place& place = {}, std::string_view name = {});

// The player's name and bench lie at the lower edge for the choice of a card, and rise for the dice tray.
class Drawer : public engine::Component {
 public:
  static constexpr float kSeconds = 0.35f;
  // set in the scene
  engine::Ref<engine::SceneObject> _tray;
  engine::Ref<Fader> _restingDice;  // in the tray, until the real ones are thrown

  engine::SceneObject* AddShelf(engine::Parent screen);  // as large as the screen; it moves with the drawer
  void SetUp(bool isUp);

 private:
  void Show(float part);

  std::vector<engine::Ref<engine::SceneObject>> _shelves;
  float _part = 0;
};

}  // namespace zolvek::ui::fight
