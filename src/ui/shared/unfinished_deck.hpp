#pragma once

namespace zolvek::ui {

void TellDeckIsUnfinished();  // who wants to fight needs a full one

}  // namespace zolvek::ui
