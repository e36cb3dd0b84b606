#include "system/screens/popups/popup_base.hpp"

namespace zolvek::ui::popup {

void PopupBase::Build() {}
void PopupBase::CloseAnimate() {}

}  // namespace zolvek::ui::popup
