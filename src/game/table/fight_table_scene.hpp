#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace zolvek::controller {

void RegisterFightTable(system::scene::Registration& registration);

}  // namespace zolvek::controller
