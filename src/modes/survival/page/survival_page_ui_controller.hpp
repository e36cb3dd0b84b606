#pragma once
#include "contracts/modes/i_survival_service.hpp"
#include "engine/names.hpp"
#include "modes/survival/page/survival_menu.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::survival {
class BoosterZoom;
}

namespace zolvek::controller {

// The survival tab. Whatever happens, it is built again from the service's records.
class SurvivalPageUIController
    : public ui::controller::UIController<SurvivalPageUIController, ui::survival::SurvivalMenu> {
 public:
  engine::Ref<ui::survival::BoosterZoom> _boosterZoom;  // set in the scene

  void BuildController() override;
  void BuildUi() override;
  void Open() override;
  void Close() override;
  bool IsReady() const { return _isReady; }
  void BringUpToDate();
  void RefreshSurvival();

  // ---- what the player does
  void BeginSurvival();
  void ChooseCardOnChooseHeroesState(const std::string& id);
  void ChooseCardOnChooseHeroesStateAnimationDone();
  void OnFightAction();
  void UnlockSurvivalByPaying();
  void ValidatedReward() { Claim(false); }
  void ExtraReward() { Claim(true); }
  void ClicOnContinue();
  void ShareOnFaceBook() { engine::LogInfo("PHASE END GAME MODE Share On FaceBook"); }
  void ShareOnGoogle() { engine::LogInfo("PHASE END GAME MODE Share On Google"); }
  void ClicOnEmote() { engine::LogInfo("PHASE END GAME MODE Clic on Emote"); }
  void ShowBigBooster(int32_t boosterId);
  void OpenBoosterOverviewFor(int32_t boosterId);
  void OpenBigCard(const std::string& cardId);

 private:
  void AddLinks() override;
  engine::Routine BuildAfterRefresh();
  void BuildSurvivalMenu();
  void UpdateSurvivalData();
  void ShowWhatIsKnown();
  bool IsOutOfDate() const;
  engine::Routine GoOnAfterChoice();
  void Claim(bool payExtra);
  void CloseEndSurvival();

  Uses<AshvarKradel::Survival::ISurvivalService> _survivalService;
  std::shared_ptr<AshvarKradel::Survival::IChooseSurvivalCardOperation> _choice;  // until it is shown
  engine::RoutineHandle _waitForRefresh;
  bool _isOpen = false, _isReady = false, _hasRefreshFailed = false;
  bool _isSelectionBegun = false;
  bool _isSummaryDue = false;  // from the end of a match until the player has left its summary
};

void BuildSurvivalPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
