#pragma once
#include <vector>

#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"

namespace engine {

class ToggleGroup;

class Toggle : public Component {
 public:
  ~Toggle() override;
  // ---- set by the scene
  Ref<Shape> _face;        // looks selected while the toggle is on
  Ref<SceneObject> _mark;  // shown while it is on

  Event<bool> _changed;
  bool IsOn() const { return _on; }
  void SetOn(bool on);
  void SetOnSilently(bool on);
  bool IsInteractable() const { return _interactable; }
  void SetInteractable(bool interactable);
  void SetGroup(ToggleGroup* group);

  void OnFirstFrame() override { Show(); }
  void OnDestroy() override { SetGroup(nullptr); }
  void OnClick(const PointerEvent&) override;

 private:
  void Show();
  Ref<ToggleGroup> _group;
  bool _on = false, _interactable = true;
};

// Of its toggles at most one is on.
class ToggleGroup : public Component {
 public:
  ~ToggleGroup() override;
  Toggle* Selected() const;

 private:
  friend class Toggle;
  void SwitchOffOthers(const Toggle* on);
  std::vector<Ref<Toggle>> _toggles;
};

}  // namespace engine
