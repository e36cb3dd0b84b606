#pragma once
#include "ui/shared/match/past_game_base.hpp"
#include "ui/shared/match/past_game_list_displayer.hpp"

namespace zolvek::ui::pastgamepreview {

// The summary of a match, and both decks under it.
class LastGameItemPreview : public PastGameBase {
 public:
  static constexpr float kDeckGap = 18, kHeight = kSummaryHeight + 2 * (kDeckGap + kPastCardsHeight);

  // set in the scene
  engine::Ref<PastGameListDisplayer> _playerDisplayer, _enemyDisplayer;
  void AddSummaryAndDecks(engine::Parent parent, float y);

  using PastGameBase::Build;
  virtual void Build(datas::WinState winState, const Fighters& players, const PastCards& playerCards,
                     const PastCards& enemyCards);
  PastGameListDisplayer& PlayerDisplayer() const { return *_playerDisplayer; }
  PastGameListDisplayer& EnemyDisplayer() const { return *_enemyDisplayer; }
  void TrainingVS() { engine::LogInfo("Training VS"); }
};

}  // namespace zolvek::ui::pastgamepreview
