#pragma once
#include "engine/object/scene_object.hpp"

namespace zolvek::extension::runtime::ui::animate {

// What becomes of an effect's own object when it has played.
enum class ActionOnEnd { NOTHING = 0, DISABLE = 1, DESTROY = 2 };

inline void DoEndAction(ActionOnEnd action, engine::SceneObject* object) {
  if (action == ActionOnEnd::DISABLE) object->SetActive(false);
  if (action == ActionOnEnd::DESTROY) engine::Destroy(object);
}

}  // namespace zolvek::extension::runtime::ui::animate
