#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel {

void RegisterModes(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
