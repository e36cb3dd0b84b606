#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel::Collection {

void RegisterCollection(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Collection
