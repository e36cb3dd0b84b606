#pragma once
#include "engine/ui/build.hpp"
#include "skin/names.hpp"

namespace zolvek::ui {

// A medal on rays, for the sky above an account page's form.
skin::Icon* AddSkyEmblem(engine::Parent page, char32_t symbol);

}  // namespace zolvek::ui
