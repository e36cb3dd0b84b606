#include "system/input/back_button_system.hpp"

#include <algorithm>

#include "engine/object/engine.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/infos_popup_approve.hpp"
#include "system/screens/show.hpp"

namespace zolvek::system {
namespace input {

using ui::controller::PopupApproveServerSceneParameter;
using ui::controller::SceneController;

BackButtonSystem::BackButtonSystem(PopupApproveServerSceneParameter* popupApproveParameters,
                                   SceneController popupApprove)
    : _sceneSwitcher(Get<scene::messenger::ISceneSwitchEventMessenger>()),
      _popupApproveParameters(popupApproveParameters),
      _popupApprove(std::move(popupApprove)),
      _onBackButtonPressedList{{this, &BackButtonSystem::DefaultBehaviour}} {}

void BackButtonSystem::CallBackButton() {
  std::erase_if(_onBackButtonPressedList,
                [](auto& handler) { return !handler; });  // their screens have ended
  _onBackButtonPressedList.back()();
}

void BackButtonSystem::SubscribeToBackButtonSystem(BackButtonPressed onBackButtonPressed) {
  _onBackButtonPressedList.push_back(std::move(onBackButtonPressed));
}

void BackButtonSystem::UnsubscribeToBackButtonSystem(const BackButtonPressed& onBackButtonPressed) {
  auto found = std::ranges::find(_onBackButtonPressedList, onBackButtonPressed);
  if (found != _onBackButtonPressedList.end()) _onBackButtonPressedList.erase(found);
}

void BackButtonSystem::DefaultBehaviour() {
  ui::popup::approve::InfosPopupApprove infos;
  infos.ContentServerKey = {"_QUITTER_JEU", "Etes vous sur de vouloir quitter le jeu ?"};
  infos.SetAsAYesNoPopup();
  infos.ApproveButton->ButtonAction = {this, &BackButtonSystem::Quit};
  _popupApproveParameters->Infos = infos;
  _popupApprove.ExecuteActions(*_sceneSwitcher);
}

void BackButtonSystem::Quit() {
  engine::Engine::Current().Quit();
}

}  // namespace input

void BackButtonSystemBuilder::OnCreate() {
  _backButtonSystem = std::make_unique<input::BackButtonSystem>(_popupApproveParameters, _popupApprove);
  DependencyInjectorSingleton::Instance()->Map<input::IBackButtonSystem>(_backButtonSystem.get());
}

void BackButtonSystemBuilder::OnUpdate() {
  if (engine::Engine::Current().GetInput().WentDown(engine::Key::Escape)) _backButtonSystem->CallBackButton();
}

void RegisterBackButton(scene::Registration& registration) {
  registration.System<BackButtonSystemBuilder>([](BackButtonSystemBuilder& builder) {
    builder._popupApproveParameters = &ui::Parameter<ui::controller::PopupApproveServerSceneParameter>();
    builder._popupApprove = ui::controller::SceneController::ToShow(ui::popup::ApprovePopupScene());
  });
}

}  // namespace zolvek::system
