#include "game/register_game.hpp"

#include "contracts/match/scenes.hpp"
#include "game/client/game_service.hpp"
#include "game/context/game_context_controller.hpp"
#include "game/emotes/emoticon_ingame_displayer.hpp"
#include "game/emotes/emoticon_ingame_menu.hpp"
#include "game/loading/loading_fight.hpp"
#include "game/result/end_game_ui_controller.hpp"
#include "game/search/matchmaking_service.hpp"
#include "game/table/fight_table_scene.hpp"
#include "game/training/popup_training.hpp"
#include "game/zoom/big_card_with_send_to_fight_button.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration& registration) {
  using namespace zolvek::controller;
  using namespace zolvek::system::scene;
  registration.Service<Game::GameService>();  // before the search
  registration.Service<Game::MatchmakingService>();
  registration.Scenes(FightContext(), 0,
                      {{GameContextScene(), BuildGameContextScene},
                       {FightTableScene(), BuildFightTableScene},
                       {FightCardScene(), zolvek::ui::popup::BigCard::InFight::BuildFightCardScene},
                       {EmoteMenuScene(), BuildEmoteMenuScene},
                       {OwnEmoteScene(), BuildOwnEmoteScene},
                       {OtherEmoteScene(), BuildOtherEmoteScene}});
  registration.Scenes(MainMenuContext(), 0,
                      {{LoadingFightScene(), BuildLoadingFightScene}, {EndGameScene(), BuildEndGameScene}});
  registration.Scenes(MainMenuContext(), 1, {{TrainingPopupScene(), BuildTrainingPopupScene}});
}

}  // namespace AshvarKradel
