#pragma once
#include "contracts/menu/scenes.hpp"
#include "skin/blocks/avatar.hpp"
#include "system/screens/form_page.hpp"
#include "system/screens/ui_controller.hpp"

namespace engine {
class SceneBuilder;
}
namespace AshvarKradel::Player {
class LocalPlayer;
}
class TextParser;

namespace zolvek::ui::mainmenu {

class PlainMenuCanvas final : public FormPage {
 public:
  // set in the scene
  engine::Ref<skin::Avatar> _avatar;
  engine::Ref<engine::Text> _nickname, _keys, _soft, _hard;
  engine::Ref<TextParser> _level;

  void Build(const AshvarKradel::Player::LocalPlayer& player);
};

}  // namespace zolvek::ui::mainmenu

namespace zolvek::controller {

// Shows who has logged in and what he has, and leads to the pages about his account.
class PlainMenuUIController
    : public ui::controller::UIController<PlainMenuUIController, ui::mainmenu::PlainMenuCanvas> {
 public:
  engine::Ref<ui::controller::GenericFormServerSceneParameter>
      _genericFormSceneParameter;  // set in the scene

  void BuildUi() override;
  void OpenAccountPage() { Show(AccountPageScene()); }
  void OpenGenericForm(ui::form::InfosGenericForm infos);
  void AskToDisconnect();

 private:
  void Show(system::scene::TypedScene& page);
  void Disconnect();
};

void BuildPlainMenuScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
