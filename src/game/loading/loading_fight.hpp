#pragma once
#include "contracts/match/loading_fight_server_scenes_data.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel::Game {
struct GameMatchData;
}

namespace zolvek::ui {

// A tip and its picture, while an opponent is searched for.
class LoadingFight : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<TextParser> _title, _tip;
  engine::Ref<engine::SceneObject> _tipPaper;
  engine::Ref<engine::Image> _tipImage;
  engine::Ref<AsyncSprite> _tipPicture;  // over it
  engine::Ref<engine::Button> _cancelButton;

  void Build(const controller::LoadingFightInfo& matchLoadingInfos) { SetupPopup(matchLoadingInfos); }
  void SetupPopup(const controller::LoadingFightInfo& matchLoadingInfos);
  void SetupTitle(const std::string& title);
  void SetupTip(const controller::TipInfos& tipInfos);
  void HideCancelSearchButton();
};

}  // namespace zolvek::ui

namespace zolvek::controller {

// Covers the page from which a search was started. Shown or not, it takes every match that is found to the
// fight.
class LoadingFightUIController
    : public ui::controller::UIController<LoadingFightUIController, ui::LoadingFight> {
 public:
  void BuildUi() override;
  void Open() override;
  void Close() override;
  void OnFightCancelButtonClick();

 protected:
  void Map() override;
  void UnMap() override;
  void AddLinks() override;

 private:
  void OnMatchFound(const AshvarKradel::Game::GameMatchData& match);
  void ServerSayItsOkToLeave();

  bool _isShown = false, _hasMatch = false, _hasCancelled = false;
};

void BuildLoadingFightScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
