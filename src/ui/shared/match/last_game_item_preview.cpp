#include "ui/shared/match/last_game_item_preview.hpp"

namespace zolvek::ui::pastgamepreview {

void LastGameItemPreview::Build(datas::WinState winState, const Fighters& players,
                                const PastCards& playerCards, const PastCards& enemyCards) {
  Build(winState, players);
  _playerDisplayer->Build(playerCards);
  _enemyDisplayer->Build(enemyCards);
}

void LastGameItemPreview::AddSummaryAndDecks(engine::Parent parent, float y) {
  engine::SceneObject* all = engine::Group(parent, {0, y, 0, kHeight, engine::Middle});
  AddSummary(all, 0);
  _playerDisplayer = MakePastCards(all, kSummaryHeight + kDeckGap, {"_RESULT_OWN_CARDS", "Tes cartes"});
  _playerDisplayer->Owner()->SetName("own cards");
  _enemyDisplayer =
      MakePastCards(all, kHeight - kPastCardsHeight, {"_RESULT_ENEMY_CARDS", "Cartes adverses"});
  _enemyDisplayer->Owner()->SetName("enemy cards");
}

}  // namespace zolvek::ui::pastgamepreview
