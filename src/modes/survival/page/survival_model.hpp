#pragma once
#include "contracts/modes/survival_info.hpp"

namespace AshvarKradel::Survival {
struct ISurvivalService;
}

namespace zolvek::ui::survival {

// What the service's records say, and the state that follows from them alone. None without a season and
// without rewards of an earlier one.
std::optional<SurvivalInfo> SurvivalInfoFrom(AshvarKradel::Survival::ISurvivalService& service);

}  // namespace zolvek::ui::survival
