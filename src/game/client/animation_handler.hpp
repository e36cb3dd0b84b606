#pragma once
#include <memory>
#include <typeindex>
#include <unordered_map>

#include "contracts/match/animations.hpp"
#include "engine/base/log.hpp"

namespace AshvarKradel::Game {

struct IGameAnimationHandler {
  virtual ~IGameAnimationHandler();
  virtual void HandleAnimationStart(const GameAnimationData* animationData) = 0;
  virtual void HandleAnimationStop(const GameAnimationData* animationData) = 0;

 protected:
  [[noreturn]] static void Refuse(const GameAnimationData& received, const std::string& expected);
};

// Shows the records of one kind. Given one of another kind, it throws.
template <class T>
class GameAnimationHandler : public IGameAnimationHandler {
 public:
  void HandleAnimationStart(const GameAnimationData* rawAnimationData) final {
    if (rawAnimationData) HandleAnimationStart(Typed(*rawAnimationData));
  }
  void HandleAnimationStop(const GameAnimationData* rawAnimationData) final {
    if (rawAnimationData) HandleAnimationStop(Typed(*rawAnimationData));
  }
  virtual void HandleAnimationStart(const T& animation) = 0;
  virtual void HandleAnimationStop(const T& animation) = 0;

 private:
  static const T& Typed(const GameAnimationData& record) {
    auto* typed = dynamic_cast<const T*>(&record);
    if (!typed) Refuse(record, engine::TypeName<T>());
    return *typed;
  }
};

// From the exact class of a record to what shows it.
class AnimationHandlerRegistry {
 public:
  template <class T>
  void RegisterAnimationHandler(std::unique_ptr<GameAnimationHandler<T>> handler) {
    _animationHandlers[typeid(T)] = std::move(handler);
  }
  IGameAnimationHandler* Find(std::type_index animationType) const;  // null when there is none
  IGameAnimationHandler* Find(const GameAnimationData* animation) const;

 private:
  std::unordered_map<std::type_index, std::unique_ptr<IGameAnimationHandler>> _animationHandlers;
};

}  // namespace AshvarKradel::Game
