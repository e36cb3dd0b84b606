#include "modes/history/history_scenes.hpp"

#include "contracts/modes/scenes.hpp"
#include "modes/history/carousel/past_game_carousel_ui_controller.hpp"
#include "modes/history/games/last_games_list.hpp"
#include "modes/history/preview/last_game_item_preview_ui_controller.hpp"
#include "system/scene/registration.hpp"

namespace zolvek::controller {

void RegisterHistoryScenes(system::scene::Registration& registration) {
  registration.Scenes(system::scene::MainMenuContext(), 1,
                      {{PastGamesScene(), ui::yourlastgame::BuildPastGamesScene},
                       {PastGamePreviewScene(), BuildPastGamePreviewScene},
                       {PastGameCarouselScene(), BuildPastGameCarouselScene}});
}

}  // namespace zolvek::controller
