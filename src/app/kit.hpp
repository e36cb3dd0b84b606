#pragma once

namespace zolvek::app {

class Visitor;

// The look's own pages. They open with --kit, and are the first that are visited.
void RegisterKit();
void OpenKit();
void VisitKit(Visitor& visitor);

}  // namespace zolvek::app
