#include "extension/utils/singletons.hpp"

#include "engine/base/log.hpp"

namespace zolvek::utils {

void WarnAboutSecondSingleton(size_t found) {
  if (found > 1)
    engine::LogWarning(
        "[Singleton] Something went really wrong  - there should never be more than 1 singleton! "
        "Reopening the scene might fix it.");
}

}  // namespace zolvek::utils
