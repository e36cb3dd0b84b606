#pragma once
#include "contracts/modes/last_game_list.hpp"
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui {
class ListState;
}

namespace zolvek::ui::yourlastgame {

class PastGameDisplayer;
using LastGamesCarousel = carousel::VerticalScrollCarousel<PastGameDisplayer, GameElementInfo>;

class LastGamesList : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<LastGamesCarousel> _carousel;
  engine::Ref<ListState> _state;

  void ShowLoading();
  void Build(const std::vector<GameElementInfo>& rows, bool hasFailed);
};

// The player's past games. Each building asks the server anew.
class LastGameListUIController : public controller::UIController<LastGameListUIController, LastGamesList> {
 public:
  void BuildUi() override;
  void ClickOnElement(int32_t id);

 private:
  engine::Routine OpenGameHistoryPage();

  engine::RoutineHandle _loading;
};

void BuildPastGamesScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::yourlastgame
