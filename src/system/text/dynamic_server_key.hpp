#pragma once
#include "system/text/server_key.hpp"

// Texts that are prepared in one place and shown later in another.

namespace zolvek::ui::popup {

struct DynamicServerKey {
  ServerKey Content;
  TextVariables Variables;
};

}  // namespace zolvek::ui::popup

namespace zolvek::store {

struct DynamicServerKey {
  ::ServerKey ServerKey;
  TextVariables Variables;
};

}  // namespace zolvek::store
