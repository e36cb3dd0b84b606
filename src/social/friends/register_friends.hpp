#pragma once

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel::Social::Friends {

void RegisterFriends(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Social::Friends
