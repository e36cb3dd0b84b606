#include "game/client/animation_handler.hpp"

#include <stdexcept>

namespace AshvarKradel::Game {

IGameAnimationHandler::~IGameAnimationHandler() = default;

void IGameAnimationHandler::Refuse(const GameAnimationData& received, const std::string& expected) {
  throw std::invalid_argument("Bad animation type, received:" + received.TypeName() +
                              ", expected:" + expected);
}

IGameAnimationHandler* AnimationHandlerRegistry::Find(std::type_index animationType) const {
  auto found = _animationHandlers.find(animationType);
  return found == _animationHandlers.end() ? nullptr : found->second.get();
}

IGameAnimationHandler* AnimationHandlerRegistry::Find(const GameAnimationData* animation) const {
  return animation ? Find(typeid(*animation)) : nullptr;
}

}  // namespace AshvarKradel::Game
