#pragma once
#include "engine/object/component.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::ui::controller {

// Drives one screen. It initialises (registers, hides its view, listens), starts when all screens of its
// group have done so, and is then built, opened and closed by requests for its scene until that unloads.
class BaseUIController : public engine::Component,
                         public system::scene::messenger::ISceneSwitchEventListener {
 public:
  using ViewType = BaseCanvas;

  // set in the scene
  system::scene::TypedScene* _scene = nullptr;
  engine::Ref<BaseCanvas> _baseCanvas;

  void OnNewSceneDisplay(system::scene::TypedScene& sceneSwitch) final;
  void OnBuildSceneDisplay(system::scene::TypedScene& sceneSwitch) final;
  void OnNewSceneHide(system::scene::TypedScene& sceneSwitch) final;

  virtual void OnInitialize();
  virtual void OnStart();
  void OnDispose();

 protected:
  virtual void Map() = 0;
  virtual void AddLinks() = 0;
  virtual void UnMap() = 0;
  virtual void RemoveLinks() = 0;

 public:
  virtual void BuildController() = 0;  // fetches services
  virtual void BuildUi() = 0;          // fills the view
  virtual void Open() = 0;
  virtual void Close() = 0;  // the first time before any service was fetched

 protected:
  engine::Ref<system::scene::messenger::ISceneSwitchEventMessenger> _sceneSwitchEventMessenger;
};

}  // namespace zolvek::ui::controller
