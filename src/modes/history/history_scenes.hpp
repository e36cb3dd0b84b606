#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace zolvek::controller {

// The list of past games, the preview of one, and the carousel of its cards.
void RegisterHistoryScenes(system::scene::Registration& registration);

}  // namespace zolvek::controller
