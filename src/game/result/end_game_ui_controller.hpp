#pragma once
#include "contracts/modes/player_identity.hpp"
#include "engine/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/shared/match/end_game_preview.hpp"

namespace AshvarKradel::Contents {
struct IBoosterService;
struct IChestService;
struct IObtainRewardChestOperation;
}  // namespace AshvarKradel::Contents

namespace zolvek::controller {

// What the menu shows first after a match. It leads to the chest, to another match, or on to the menu.
class EndGameUIController
    : public ui::controller::UIController<EndGameUIController, ui::pastgamepreview::EndGamePreview> {
 public:
  void BuildUi() override;
  void Open() override;

  void OpenChestMenu();
  void OpenOutOfKeyPopup();
  void StartMatchmaking();
  void ContinueToMainMenu();
  void CloseAction();
  void OpenProfileMenu(const AshvarKradel::Contents::History::PlayerIdentity& clickedIdentity);
  void OpenCardCarouselWithPlayerCards(const std::string& cardId);
  void OpenCardCarouselWithOpponentCards(const std::string& cardId);
  void ShareOnFaceBook() { engine::LogInfo("Share On FaceBook"); }
  void ShareOnGoogle() { engine::LogInfo("Share On Google"); }
  void ClicOnEmote() { engine::LogInfo("Clic on Emote"); }

 protected:
  void AddLinks() override;
  void RemoveLinks() override;

 private:
  engine::Routine CountUpOnceWatched();
  engine::Routine RoutineGoChestMenu();
  void OnSearchingCanceled();

  Uses<AshvarKradel::Contents::IBoosterService> _boosterService;
  Uses<AshvarKradel::Contents::IChestService> _chestService;
  std::shared_ptr<AshvarKradel::Contents::IObtainRewardChestOperation> _obtainChestRequestOperation;
  bool _wasBuilt = false, _hasAskedForChest = false, _isSearching = false;
};

void BuildEndGameScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
