/*
 * Takes a controller from creation to its start in step with the other screens of its group. The
 * preparer's first event leads to OnInitialize and, a frame later, to the ready mark; its second
 * event leads to OnStart. The standalone variant has no preparer and runs the steps by itself.
 */
#include "system/screens/controllers/controller_initializer.hpp"

#include "engine/object/scene_object.hpp"

namespace zolvek::ui {

void ControllerInitializer::OnCreate() {
  _scenePreparer->OnPreparationCanBegin.Add(this, &ControllerInitializer::OnPrepare);
  _scenePreparer->OnAllScenesReadyToStart.Add(this, &ControllerInitializer::OnReady);
}

// Nothing that isn't built yet is seen.
void ControllerInitializer::OnFirstFrame() {
  // The object is switched off directly, since the controller may not be initialised yet and its
  // Close could need more.
  if (_controller->_baseCanvas && _controller->_baseCanvas->_canvasSceneObject)
    _controller->_baseCanvas->_canvasSceneObject->SetActive(false);
}

void ControllerInitializer::OnPrepare() {
  _scenePreparer->OnPreparationCanBegin.Remove(this, &ControllerInitializer::OnPrepare);
  StartRoutine(RoutinePrepare());
}

engine::Routine ControllerInitializer::RoutinePrepare() {
  // A screen that fails does not hold back the others.
  engine::Guard("OnInitialize", [this] { _controller->OnInitialize(); });
  co_await engine::NextFrame();
  _scenePreparer->MarkSceneAsReady();
}

void ControllerInitializer::OnReady() {
  _scenePreparer->OnAllScenesReadyToStart.Remove(this, &ControllerInitializer::OnReady);
  // Every screen has had its OnInitialize by now, so a controller can look up others of its group
  // from OnStart on.
  _controller->OnStart();
}

// The events forget this component by themselves.
void ControllerInitializer::OnDestroy() {
  if (_controller) _controller->OnDispose();
}

void StandaloneControllerInitializer::OnFirstFrame() {
  // All three run in the same frame and in this order, as Open may need what OnStart fetched.
  // BuildUi is not part of this sequence.
  _controller->OnInitialize();
  _controller->OnStart();
  _controller->Open();
}

void StandaloneControllerInitializer::OnDestroy() {
  if (_controller) _controller->OnDispose();
}

}  // namespace zolvek::ui
