#include "ui/shared/match/win_state_settings.hpp"

#include "skin/palette.hpp"

namespace zolvek::ui::datas {

using enum sprites::Outcome;

WinStateSettings::WinStateSettings()
    : WinStateBigIcon{sprites::OutcomeMedal(Win), sprites::OutcomeMedal(Lose), sprites::OutcomeMedal(Draw)},
      WinStateIcon{sprites::OutcomeMark(Win), sprites::OutcomeMark(Lose), sprites::OutcomeMark(Draw)},
      WinColor{palette::kBrass, palette::kMist, palette::kIvory},
      WinStateText{{{"_VICTOIRE", "Victoire"}, {"_DEFAITE", "Défaite"}, {"_RESULT_MATCH_DRAW", "Equality"}}} {
}

}  // namespace zolvek::ui::datas
