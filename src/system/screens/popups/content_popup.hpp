#pragma once
#include "engine/object/component.hpp"
#include "system/names.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui::popup {

struct DynamicServerKey;

// What a popup says, and how that comes and goes.
class PopupPart : public engine::Component {
 public:
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _animateOpenClose;  // set in the scene

  void Open();
  void Close();
};

class ContentPopup : public PopupPart {
 public:
  engine::Ref<TextParser> _content;  // set in the scene
  virtual void Build(const approve::InfosPopupApprove& infos);
};

class TitleContentPopup : public PopupPart {
 public:
  engine::Ref<TextParser> _title, _content;  // set in the scene
  virtual void Build(const DynamicServerKey& title, const DynamicServerKey& content);
};

}  // namespace zolvek::ui::popup
