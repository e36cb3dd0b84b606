#pragma once

namespace zolvek::system::scene::token {

// Names one group of one context.
struct PreparationToken {
  int Token = 0;
  bool operator==(const PreparationToken&) const = default;
};

}  // namespace zolvek::system::scene::token
