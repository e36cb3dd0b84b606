#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
