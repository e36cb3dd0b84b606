#pragma once
#include "contracts/menu/header.hpp"
#include "contracts/menu/scenes.hpp"
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"

namespace zolvek::ui::register_ {

class RegisterCreateHeroesNameCanvas final : public FormPage {
 public:
  // set in the scene
  engine::Ref<engine::InputField> _heroeName, _referral;
  engine::Ref<controller::RegisterCreateHeroesNameServerScenesData> _heroeNameSceneParameter;

  void Build();
  const std::string& GetName() const { return _heroeName->GetText(); }
  const std::string& GetReferal() const { return _referral->GetText(); }
};

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

// Asks new players for their name. The server decides whether they can have it.
class RegisterCreateHeroeNameController
    : public ui::controller::UIController<RegisterCreateHeroeNameController,
                                          ui::register_::RegisterCreateHeroesNameCanvas> {
 public:
  engine::Ref<ui::controller::ContentHeaderServerScenesData> _headerData;  // set in the scene

  void ClicOnContinue();
  static bool PseudoTooLong(const std::string& pseudo);  // or too short
  static bool PseudoExist(const std::string& pseudo);

  void BuildUi() override;
  void Open() override;

 private:
  void TakeName(const std::string& name);
};

void BuildHeroNameScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
