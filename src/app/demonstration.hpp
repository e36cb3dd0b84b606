#pragma once

namespace zolvek::app {

class Visitor;

// What the client shows until there is a game: everything that can be drawn, on one page.
void RegisterDemonstration();
void OpenDemonstration();
void VisitDemonstration(Visitor& visitor);

}  // namespace zolvek::app
