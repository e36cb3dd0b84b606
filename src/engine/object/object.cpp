#include "engine/object/object.hpp"

#include <stdexcept>

#include "engine/base/log.hpp"
#include "engine/routine/scheduler.hpp"

namespace engine {

Object::Object() : _life(new Life{this}) {}

Object::~Object() {
  EndLife();
  if (--_life->references == 0) delete _life;
}

void Object::EndLife() {
  if (!_life->object) return;
  _life->ending = true;
  if (_life->routines) EndRoutinesOfEndingObjects();
  _life->object = nullptr;
}

void ThrowMissing(const char* prettyFunction) {
  throw std::runtime_error("missing object: " + DottedTypeName(prettyFunction));
}

}  // namespace engine
