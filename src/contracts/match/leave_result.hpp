#pragma once

namespace engine {
class Object;
}

namespace zolvek::controller {

// From the screens that follow a match to the tabs. The menu may then show what has waited.
void LeaveResult(const engine::Object* sender);

}  // namespace zolvek::controller
