#pragma once

namespace zolvek::app {

class Visitor;

// From the start to the log-in, past a server that does not answer at first.
void VisitBoot(Visitor& visitor);

}  // namespace zolvek::app
