#pragma once

namespace engine {
struct OutsideAccount;
}

namespace zolvek::ui {

// The test before every sign-in with an outside account. A player whose device doesn't offer it is told so.
[[nodiscard]] bool CanSignIn(const engine::OutsideAccount& account);

}  // namespace zolvek::ui
