#include "system/screens/popups/content_popup.hpp"

#include "system/screens/infos_popup_approve.hpp"
#include "system/text/dynamic_server_key.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_base_in_out.hpp"

namespace zolvek::ui::popup {

void PopupPart::Open() {
  _animateOpenClose->AnimateIn(false);
}

void PopupPart::Close() {
  _animateOpenClose->AnimateOut();
}

void ContentPopup::Build(const approve::InfosPopupApprove& infos) {
  _content->ChangeDynamicKeyAndLoad(infos.ContentServerKey, infos.ContentVariables);
}

void TitleContentPopup::Build(const DynamicServerKey& title, const DynamicServerKey& content) {
  _title->ChangeDynamicKeyAndLoad(title.Content, title.Variables);
  _content->ChangeDynamicKeyAndLoad(content.Content, content.Variables);
}

}  // namespace zolvek::ui::popup
