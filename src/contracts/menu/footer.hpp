#pragma once
#include "system/screens/footer_page_server_scenes_data.hpp"

namespace zolvek::ui::controller {

// On the hub: a notification amount of the footer's asset has changed.
struct FooterButtonsChangedMessage {};

}  // namespace zolvek::ui::controller
