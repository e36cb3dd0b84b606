#pragma once

namespace zolvek::controller {
class FightGameUIController;
}

namespace AshvarKradel::Game {

class AnimationHandlerRegistry;

// What the table shows for each kind of record. A kind without a handler only takes its time.
void RegisterAnimationHandlers(AnimationHandlerRegistry& registry,
                               zolvek::controller::FightGameUIController& table);

}  // namespace AshvarKradel::Game
