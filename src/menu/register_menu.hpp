#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel {

// The main menu and the pages about the player's account.
void RegisterMenu(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
