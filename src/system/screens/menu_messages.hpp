#pragma once
#include "system/screens/footer_page_server_scenes_data.hpp"

namespace zolvek::ui::controller {

// A tab of the footer was pressed: what lies over the tabs closes.
struct SwitchMenuMessage {};

// Asks the footer to press that tab.
struct FooterPageOpenerMessage {
  MenuPages Content;
};

}  // namespace zolvek::ui::controller
