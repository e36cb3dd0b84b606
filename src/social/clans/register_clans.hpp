#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel {

void RegisterClans(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
