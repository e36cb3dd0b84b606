#include "networking/auth/outside_sign_in.hpp"

namespace AshvarKradel::Networking::Authentication {

static constexpr double kLongestSignIn = 300;  // seconds; a player may have to look for a password

engine::Routine SignIn(engine::OutsideAccount* account, std::vector<std::string> permissions) {
  if (account->IsSignedIn()) co_return;
  auto done = std::make_shared<bool>(false);
  double latest = engine::Now().realTime + kLongestSignIn;
  account->SignIn(permissions, [done] { *done = true; });
  while (!*done && engine::Now().realTime < latest) co_await engine::NextFrame();
}

}  // namespace AshvarKradel::Networking::Authentication
