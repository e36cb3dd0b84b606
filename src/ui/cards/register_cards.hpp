#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel {

void RegisterCards(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
