#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Social::Friends {

void RegisterFriends(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Social::Friends
