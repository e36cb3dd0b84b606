#pragma once
#include <cstdint>

#include "engine/base/math.hpp"
#include "engine/names.hpp"
#include "engine/object/object.hpp"
#include "engine/routine/routine.hpp"

namespace engine {

struct PointerEvent;
enum class Overrides : uint32_t;

// One loaded instance of a scene; two instances of one path differ.
struct SceneHandle {
  int id = 0;
  explicit operator bool() const { return id != 0; }
  bool operator==(const SceneHandle&) const = default;
};

// What a scene object can do. A class overrides the callbacks it needs; the others cost nothing.
// An exception in one is logged and ends only that callback.
class Component : public Object {
 public:
  ~Component() override;

  // Life. Callbacks run in the order in which the components were added.
  virtual void OnCreate() {}       // at once, or when the object becomes active for the first time
  virtual void OnEnable() {}       // each time the component starts to run
  virtual void OnFirstFrame() {}   // once, before the first update and before it is first drawn
  virtual void OnFixedUpdate() {}  // none to several times a frame
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnPause(bool /*paused*/) {}  // the application went to the background, or came back
  virtual void OnDisable() {}
  virtual void OnDestroy() {}

  // Looks. Layouts run parents first, before drawing, in frames in which something visible has changed.
  virtual void OnLayout() {}
  virtual void OnBeginDraw(Painter&) {}  // may fade all that the object and its children draw
  virtual void OnDraw(Painter&, Rect /*own, from 0 0, Y down*/) {}  // before the children

  // Pointer. Positions are canvas units, Y up.
  virtual void OnPress(const PointerEvent&) {}
  virtual void OnRelease(const PointerEvent&) {}
  virtual void OnClick(const PointerEvent&) {}
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}
  virtual void OnScroll(const PointerEvent&) {}  // mouse wheel; how far is the event's delta

  SceneObject* Owner() const { return _owner; }
  SceneHandle OwnScene() const;
  template <class T>
  T* Get() const;  // another component of the same object; defined in scene_object.hpp

  bool IsEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool IsRunning() const { return _running; }  // enabled, on an object that is active in its scene
  bool Handles(Overrides what) const { return _running && _overrides & uint32_t(what); }

  RoutineHandle StartRoutine(Routine routine);  // it ends with this component
  void StopRoutines();

 protected:
  void StartDisabled() { _enabled = false; }  // for constructors
  void Changed() const;                       // what is seen has changed
  template <class Field, class New>
  void Change(Field& field, New&& value) {
    if (field == value) return;
    field = std::forward<New>(value);
    Changed();
  }

 private:
  friend class Engine;
  friend class SceneObject;
  friend class CallbackList;

  SceneObject* _owner = nullptr;
  uint32_t _overrides = 0;
  int _order = 0;
  int _place[3] = {-1, -1, -1};  // in the lists of fixed, ordinary and late updates
  bool _enabled = true, _created = false, _running = false, _started = false, _doomed = false;
};

// The callbacks that a class overrides, found out at compile time.
enum class Overrides : uint32_t {
  FixedUpdate = 1 << 0,
  Update = 1 << 1,
  LateUpdate = 1 << 2,
  FirstFrame = 1 << 3,
  Pause = 1 << 4,
  Layout = 1 << 5,
  Draw = 1 << 6,
  Click = 1 << 7,  // press, release or click
  Drag = 1 << 8,
  Scroll = 1 << 9,
};

template <class T>
constexpr uint32_t OverridesOf() {
  uint32_t found = 0;
  auto note = [&](Overrides what, auto own, auto base) {
    if constexpr (!std::is_same_v<decltype(own), decltype(base)>) found |= uint32_t(what);
  };
  note(Overrides::FixedUpdate, &T::OnFixedUpdate, &Component::OnFixedUpdate);
  note(Overrides::Update, &T::OnUpdate, &Component::OnUpdate);
  note(Overrides::LateUpdate, &T::OnLateUpdate, &Component::OnLateUpdate);
  note(Overrides::FirstFrame, &T::OnFirstFrame, &Component::OnFirstFrame);
  note(Overrides::Pause, &T::OnPause, &Component::OnPause);
  note(Overrides::Layout, &T::OnLayout, &Component::OnLayout);
  note(Overrides::Draw, &T::OnBeginDraw, &Component::OnBeginDraw);
  note(Overrides::Draw, &T::OnDraw, &Component::OnDraw);
  note(Overrides::Click, &T::OnPress, &Component::OnPress);
  note(Overrides::Click, &T::OnRelease, &Component::OnRelease);
  note(Overrides::Click, &T::OnClick, &Component::OnClick);
  note(Overrides::Drag, &T::OnBeginDrag, &Component::OnBeginDrag);
  note(Overrides::Drag, &T::OnDrag, &Component::OnDrag);
  note(Overrides::Drag, &T::OnEndDrag, &Component::OnEndDrag);
  note(Overrides::Scroll, &T::OnScroll, &Component::OnScroll);
  return found;
}

}  // namespace engine
