#pragma once
#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "skin/names.hpp"

namespace skin {

// Words with an icon before them, behind them or both, all centred together, whatever the words change to.
class IconAndWords final : public engine::Component {
 public:
  // set by whoever builds them; hidden icons take no room
  engine::Text* _text = nullptr;
  Icon *_icon = nullptr, *_iconBehind = nullptr;

  void OnLayout() override;
};

}  // namespace skin
