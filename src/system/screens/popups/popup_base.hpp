#pragma once
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::ui::popup {

// The base of popups with contents of their own.
class PopupBase : public BaseCanvas {
 public:
  virtual void Build();
  virtual void CloseAnimate();
};

}  // namespace zolvek::ui::popup
