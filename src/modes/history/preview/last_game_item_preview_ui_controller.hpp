#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/shared/match/last_game_item_preview.hpp"

namespace zolvek::controller {

// One past game, which can be played again against the computer.
class LastGameItemPreviewUIController
    : public ui::controller::UIController<LastGameItemPreviewUIController,
                                          ui::pastgamepreview::LastGameItemPreview> {
 public:
  void BuildUi() override;
  void ClickOnMyProfile();
  void ClicOnEnemyProfile();
  void ClicOnFriendCard(const std::string& cardId);
  void ClicOnEnemyCard(const std::string& cardId);
  void ClicOnTrainingVs();

 protected:
  void AddLinks() override;
};

void BuildPastGamePreviewScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
