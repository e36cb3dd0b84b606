#include "ui/shared/match/end_game_preview.hpp"

#include "engine/controls/button.hpp"
#include "system/registry/registry.hpp"
#include "system/sounds/play.hpp"
#include "ui/animation/kinds/animate_text.hpp"

namespace zolvek::ui::pastgamepreview {

void EndGamePreview::OnCreate() {
  _playerDisplayer->ClickOnCard.Add(this, [this](const std::string& id) { OnPlayerCardSelected(id); });
  _enemyDisplayer->ClickOnCard.Add(this, [this](const std::string& id) { OnOpponentCardSelected(id); });
}

static void PlayMusicOf(datas::WinState outcome) {
  using namespace system::sounds;
  if (outcome == datas::WinState::DRAW) return;
  Play(outcome == datas::WinState::WIN ? SoundsType::VICTORY_MUSIC : SoundsType::LOSE_MUSIC);
}

void EndGamePreview::Build(const EndGamePreviewSceneParameter& match) {
  Build(match.WinState, match.PastGameFighter, match.PlayerCards, match.EnemyCards);
  PlayMusicOf(match.WinState);
  ShowWhatDecided(match);
  _leftFightBadge->SetActive(match.HasLeftFight);
  _xpCounter->Owner()->SetActive(!match.HasLeftFight);
  _coinCounter->Owner()->SetActive(!match.HasLeftFight);
  for (auto& [counter, amount] :
       {std::pair{_xpCounter, match.Xp}, {_coinCounter, match.SoftCurrency}, {_eloCounter, match.Elo}})
    counter->SetupValues(0, amount);
  SetLayout(match.HasGainedChestReward, match.IsAgainstRealPlayer, match.IsAChallenge, match.HasLeftFight);
}

void EndGamePreview::CountUp() {
  for (auto& counter : {_xpCounter, _coinCounter, _eloCounter}) counter->Animate();
}

void EndGamePreview::SetLayout(bool hasReward, bool isAgainstRealPlayer, bool isAChallenge,
                               bool hasLeftFight) {
  std::vector<Control> shown{_closeButton, _continueButton};
  if (hasReward)
    shown = {_openChestButton};
  else if (hasLeftFight && !isAChallenge)
    shown = {_closeButton, _lonePlayAgainButton};
  else if (isAgainstRealPlayer && !isAChallenge)
    shown = {_continueButton, _playAgainButton};
  for (auto& button :
       {_closeButton, _continueButton, _openChestButton, _playAgainButton, _lonePlayAgainButton})
    button->Owner()->SetActive(std::ranges::count(shown, button) > 0);
  SetPlace(_continueButton->Owner(), _playAgainButton->Owner()->IsActive() ? kRightButton : kLoneButton);
}

}  // namespace zolvek::ui::pastgamepreview
