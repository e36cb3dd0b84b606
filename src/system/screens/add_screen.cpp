/*
 * Puts together what the screens' scenes have in common: a root with a scene preparer, then an
 * initializer and a canvas that tie controller, view and scene together. AddScreenRoot has to come
 * first, because ConnectScreen looks for the preparer on the controller's owner.
 */
#include "system/screens/add_screen.hpp"

namespace zolvek::ui {

engine::SceneObject* AddScreenRoot(engine::SceneBuilder& scene, system::scene::TypedScene& which) {
  engine::SceneObject* root = scene.Add(which.Name());
  root->Add<system::scene::ScenePreparer>();
  return root;
}

engine::SceneObject* ConnectScreen(system::scene::TypedScene& which, controller::BaseUIController* controller,
                                   BaseCanvas* view) {
  engine::SceneObject* root = controller->Owner();
  // The controller later answers only requests that carry this very object.
  controller->_scene = &which;
  controller->_baseCanvas = view;
  auto* initializer = root->Add<ControllerInitializer>();
  initializer->_controller = controller;
  initializer->_scenePreparer = root->Get<system::scene::ScenePreparer>();

  engine::SceneObject* canvas = root->AddChild("canvas");
  canvas->StretchInto(root);
  view->_canvasSceneObject = canvas;
  return canvas;
}

}  // namespace zolvek::ui
