#pragma once
#include "engine/object/scene_object.hpp"

namespace AshvarKradel {

// The base of all views. Their controllers call what they override.
class BaseUI : public engine::Component {
 public:
  virtual void OnInitialize();
  virtual void OnStart() {}
  virtual void OnDispose() {}
};

}  // namespace AshvarKradel

namespace zolvek::ui {

// A view that is seen while its canvas object is active.
class BaseCanvas : public AshvarKradel::BaseUI {
 public:
  engine::Ref<engine::SceneObject> _canvasSceneObject;  // set in the scene

  virtual void Open();
  virtual void Close();  // also before anything was built, and when it is closed already
};

class BasePopup : public AshvarKradel::BaseUI {
 public:
  engine::Ref<engine::SceneObject> _popupSceneObject;  // set in the scene

  virtual void Open();
  virtual void Close();
  void CloseAnimate() {}
};

namespace background {
class Background : public BaseCanvas {};
}  // namespace background

namespace loading {
class LoadingCanvas : public BaseCanvas {};  // over a screen that waits for its contents
}  // namespace loading

namespace adaptater {

// The base of what fits data to a view.
class AdaptaterBase : public engine::Component {
 public:
  engine::Ref<::zolvek::ui::BaseCanvas> _baseCanvas;  // set in the scene

  ::zolvek::ui::BaseCanvas* BaseCanvas() const { return _baseCanvas.get(); }
  virtual void Adapt() {}
  virtual void DeactiveParentChilds() {}
  virtual void ActiveParentChilds() {}
  virtual void BuildOptionList() {}
  virtual void Open();
  virtual void Close();
};

}  // namespace adaptater
}  // namespace zolvek::ui
