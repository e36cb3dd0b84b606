#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel::Tutorial {

void RegisterTutorial(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Tutorial
