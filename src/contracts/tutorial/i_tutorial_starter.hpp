#pragma once

namespace AshvarKradel::Tutorial {

// For the loading of the game's data, which knows when the servers have switched the tutorial on.
struct ITutorialStarter {
  virtual ~ITutorialStarter() = default;
  virtual void StartTutorial() = 0;
};

}  // namespace AshvarKradel::Tutorial
