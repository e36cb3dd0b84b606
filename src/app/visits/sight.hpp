#pragma once
#include <optional>
#include <vector>

#include "engine/base/math.hpp"
#include "engine/names.hpp"

namespace zolvek::app {

// One look at the screen, good until the next frame: what a player sees there, and where their finger can
// reach. Lists go from back to front, so rows come in their order. Places are canvas units, Y up.
class Sight {
 public:
  Sight();

  // What lies on the canvas and within its masks, covered or not.
  std::vector<engine::SceneObject*> Objects() const;
  std::vector<engine::SceneObject*> Controls() const;  // all that take clicks, the disabled ones too
  std::vector<engine::Text*> Texts() const;
  std::vector<engine::ScrollView*> Lists() const;

  // Something that is drawn there lies under no other screen, and under no sheet or dim of its own screen.
  bool Sees(const engine::SceneObject* object) const;
  // Where a tap reaches this control, or one within this object, that is not disabled.
  std::optional<engine::Vector2> PlaceToTap(const engine::SceneObject* object) const;
  // Where a finger that moves is followed by this object, or by one around it.
  std::optional<engine::Vector2> PlaceToDrag(const engine::SceneObject* object) const;
  // What hides its middle; null when nothing does.
  engine::SceneObject* CoverOf(const engine::SceneObject* object) const;

  static bool IsControl(const engine::SceneObject* object);
  static bool FollowsDrags(const engine::SceneObject* object);
  static bool IsDisabled(const engine::SceneObject* control);

 private:
  struct Thing {
    engine::SceneObject* object;
    engine::Rect area;                   // what the masks leave of it
    size_t end = 0;                      // those before this one lie within it
    engine::Graphic* catcher = nullptr;  // what takes its taps
    bool isDrawn = false, isInView = false;
  };
  void Add(engine::SceneObject* object, const engine::Affine& parentToWorld, engine::Rect clip,
           bool takesTaps);
  size_t IndexOf(const engine::SceneObject* object) const;
  engine::SceneObject* CoverAt(size_t index) const;
  std::vector<engine::Vector2> FreePlaces(const engine::SceneObject* object) const;

  std::vector<Thing> _things;
};

}  // namespace zolvek::app
