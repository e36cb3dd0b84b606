#include "modes/history/preview/last_game_item_preview_ui_controller.hpp"

#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/match/start_search.hpp"
#include "contracts/menu/profile.hpp"
#include "contracts/modes/past_game_carousel.hpp"
#include "contracts/modes/scenes.hpp"
#include "data/player/local_player_account_service.hpp"
#include "modes/history/last_game_list_item.hpp"
#include "skin/controls/button.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using namespace AshvarKradel;

static const auto& PreviewedGame() {
  return ui::Parameter<ui::controller::LastGameListItemServerScenesData>();
}

void LastGameItemPreviewUIController::AddLinks() {
  View().PlayerDisplayer().ClickOnCard.Add(this, &LastGameItemPreviewUIController::ClicOnFriendCard);
  View().EnemyDisplayer().ClickOnCard.Add(this, &LastGameItemPreviewUIController::ClicOnEnemyCard);
}

void LastGameItemPreviewUIController::BuildUi() {
  auto& game = PreviewedGame();
  View().Build(game.WinState, game.PastGameFighter, game.PlayerCards, game.EnemyCards);
}

void LastGameItemPreviewUIController::ClickOnMyProfile() {
  auto& self = PreviewedGame().PastGameFighter[0];
  ui::OpenProfile(
      {system::Get<Player::LocalPlayerAccountService>()->Player.Id, self.NamePlayer, self.Avatar});
}

void LastGameItemPreviewUIController::ClicOnEnemyProfile() {
  auto& enemy = PreviewedGame().PastGameFighter[1];
  ui::OpenProfile({enemy.IdPlayer, enemy.NamePlayer, enemy.Avatar});
}

void LastGameItemPreviewUIController::ClicOnFriendCard(const std::string& cardId) {
  ui::controller::OpenCardCarousel(PreviewedGame().PastGameFighter[0], PreviewedGame().PlayerCards, cardId);
}

void LastGameItemPreviewUIController::ClicOnEnemyCard(const std::string& cardId) {
  ui::controller::OpenCardCarousel(PreviewedGame().PastGameFighter[1], PreviewedGame().EnemyCards, cardId);
}

void LastGameItemPreviewUIController::ClicOnTrainingVs() {
  system::sounds::PlayClick();
  Game::PlayerDeckRematch opponent{.Identifier = PreviewedGame().GetOpponentIdentifier()};
  for (auto& card : PreviewedGame().EnemyCards) opponent.DeckCards.push_back(card.IdCard);
  system::Get<Game::IMatchmakingService>()->SearchReplayMatch(opponent);
  Game::OpenSearchScreen(Game::ContextPage::LAST_BATTLE_PAGE, "trainingHistory");
}

void BuildPastGamePreviewScene(engine::SceneBuilder& scene) {
  using Self = LastGameItemPreviewUIController;
  auto [controller, view, body, frame] = ui::AddPage<Self>(
      scene, PastGamePreviewScene(), {"_HISTORY_GAME", "Détail du match"}, look::FightTable);
  view->AddSummaryAndDecks(body, 260);
  view->_playerElement->_button->_clicked.Add(controller, &Self::ClickOnMyProfile);
  view->_enemyElement->_button->_clicked.Add(controller, &Self::ClicOnEnemyProfile);
  skin::MakeButton(body, {150, 1706, 780, 140, engine::Bottom}, skin::Kind::Green,
                   {"_HISTORY_REPLAY", "Réaffronter ce deck"})
      ->_clicked.Add(controller, &Self::ClicOnTrainingVs);
}

}  // namespace zolvek::controller
