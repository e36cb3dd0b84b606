#pragma once

namespace zolvek::app {

class Visitor;

// The popups that all screens share, over whatever is there.
void VisitPopups(Visitor& visitor);

}  // namespace zolvek::app
