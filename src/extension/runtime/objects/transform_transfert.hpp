#pragma once
#include "engine/object/scene_object.hpp"

// Makes one object follow another, axis by axis.
class TransformTransfert : public engine::Component {
 public:
  // set by the scene
  engine::Ref<engine::SceneObject> _source, _target;
  bool _eventEnable = true, _eventDisable = true;  // the target's activity follows this component's
  bool _positionX = true, _positionY = true, _positionZ = true;
  bool _rotationX = true, _rotationY = true, _rotationZ = true;
  bool _scaleX = true, _scaleY = true, _scaleZ = true;

  void OnEnable() override;
  void OnDisable() override;
  void OnFirstFrame() override { Copy(); }
  void OnUpdate() override { Copy(); }

 private:
  void Copy();
};
