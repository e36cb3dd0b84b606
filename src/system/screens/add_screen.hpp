/*
 * Builds a screen's scene in one call and hands back its typed controller, view and canvas. The
 * template adds the two concrete components between AddScreenRoot and ConnectScreen, which work on
 * base classes and need not be compiled per screen.
 */
#pragma once
#include "engine/object/scene.hpp"
#include "system/scene/typed_scene.hpp"
#include "system/screens/controllers/controller_initializer.hpp"

namespace zolvek::ui {

template <class Controller, class View>
struct ScreenParts {
  Controller* controller;
  View* view;
  engine::SceneObject* canvas;  // the widgets go in here
};

engine::SceneObject* AddScreenRoot(engine::SceneBuilder& scene, system::scene::TypedScene& which);
engine::SceneObject* ConnectScreen(system::scene::TypedScene& which, controller::BaseUIController* controller,
                                   BaseCanvas* view);

// What every screen's scene has:
//   auto [controller, view, canvas] = AddScreen<ShopUIController>(scene, ShopScene());
template <class Controller, class View = typename Controller::ViewType>
ScreenParts<Controller, View> AddScreen(engine::SceneBuilder& scene, system::scene::TypedScene& which) {
  // UIController::View() casts the stored canvas to ViewType without a check at run time, so a
  // wrong pairing has to be stopped here.
  static_assert(std::is_base_of_v<typename Controller::ViewType, View>, "the controller drives another view");
  engine::SceneObject* root = AddScreenRoot(scene, which);
  auto* view = root->Add<View>();
  auto* controller = root->Add<Controller>();
  return {controller, view, ConnectScreen(which, controller, view)};
}

}  // namespace zolvek::ui
