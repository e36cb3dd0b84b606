#include "data/player/local_player_account_service.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "login/game_data_loader.hpp"
#include "menu/startup/startup_context_controller.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "tutorial/steps/match_step.hpp"

namespace AshvarKradel::Tutorial {

// Sees to it that the player has a name, starts their first match and greets them there.
class TutorialStepIntroduction : public MatchStep {
 public:
  bool IsCompleted() const override { return IsObjectiveCompleted("welcome"); }

 private:
  Routine RoutineMainFlow() override;
  Routine RoutineWaitNickname();
  void OnNamed(const std::string&);
  Routine RoutineWelcome();
  void ShowPanels(bool shown);

  const ServerKey _welcomeSpeech{"_TUTORIAL_SPEECH_WELCOME", "Welcome to Ashvar Kradel !"};
  Uses<Player::LocalPlayerAccountService> _accountService;
};

static void AllowStartupPopups(bool allowed) {
  auto menu = zolvek::system::Find<zolvek::controller::StartupContextController>();
  if (!menu) return;
  menu->AutoObtainCurrentReward = menu->AutoOpenDailyRewards = allowed;
  menu->AutoLevelUpEnabled = menu->AutoObtainSurvivalReward = allowed;
}

Routine TutorialStepIntroduction::RoutineMainFlow() {
  engine::Finally restore([] { AllowStartupPopups(true); });
  Routine step = RoutineWaitNickname();
  co_await step;
  step = RoutineEnsureIsInGame(_welcomeSpeech);
  co_await step;
  step = WithinMatch(Lead(RoutineWelcome()));
  co_await step;
}

// The menu asks for it by itself.
Routine TutorialStepIntroduction::RoutineWaitNickname() {
  if (!_accountService->Player.Nickname.empty()) co_return;
  if (auto loader = zolvek::system::Find<GameDataLoader>()) loader->AutoSwitchToMainMenuEnabled = false;
  Routine loading = WaitForContext();
  co_await loading;
  auto& menu = zolvek::system::scene::MainMenuContext();
  if (!IsIn(menu)) _contextSwitcher->SwitchToContext(menu);
  using Self = TutorialStepIntroduction;
  engine::Ref<Player::LocalPlayerAccountService> account = _accountService;
  account->OnNicknameChanged.Add(this, &Self::OnNamed);
  engine::Finally stopListening([&] {
    if (account) account->OnNicknameChanged.Remove(this, &Self::OnNamed);
  });
  do {
    co_await NextFrame();
    AllowStartupPopups(false);
  } while (_accountService->Player.Nickname.empty());
}

// The name's page goes at once, and the home page must not flash up behind it.
void TutorialStepIntroduction::OnNamed(const std::string&) {
  if (IsIn(zolvek::system::scene::MainMenuContext())) CoverMenu(_welcomeSpeech);
}

// The first game shows the panels again, as it teaches them.
Routine TutorialStepIntroduction::RoutineWelcome() {
  Table().FightGame()->OpenState();
  ShowPanels(false);
  co_await Say(_welcomeSpeech);
  AddProgress("welcome", 1);
  if (IsObjectiveCompleted("first_game") || !IsCompleted()) ShowPanels(true);
}

void TutorialStepIntroduction::ShowPanels(bool shown) {
  for (engine::SceneObject* panel :
       {Table().FightGamePhase()->LeftContainer(), Table().FightGamePhase()->RightContainer(),
        Table().FightGameRounds()->Owner(), Table().FightGame()->FightModeAttackerDisplayer(),
        Table().FightGame()->FightModeDefenserDisplayer(), Table().FightGame()->TinyCardDisplayer()->Owner()})
    panel->SetActive(shown);
}

TutorialStep* AddIntroduction(engine::SceneObject* holder) {
  return holder->Add<TutorialStepIntroduction>();
}

}  // namespace AshvarKradel::Tutorial
