#include "contracts/match/leave_result.hpp"

#include "contracts/match/exit_end_game_menu_message.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_booster_service.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/show.hpp"

namespace zolvek::controller {

void LeaveResult(const engine::Object* sender) {
  using Start = ui::controller::StartupContextControllerParameter;
  ui::Parameter<Start>().CurrentContext = Start::Context::DEFAULT;
  system::Get<system::MessageHub>()->Publish(ExitEndGameMenuMessage{sender});
  system::Get<AshvarKradel::Contents::IBoosterService>()->EnableBoosterRetrievalFromMainMenuData();
  ui::Run(
      {.SceneToOpen = {&HeaderScene(), &FooterScene()}, .SceneToClose = {&EndGameScene(), &ChestScene()}});
}

}  // namespace zolvek::controller
