#include "server/world/feature.hpp"

namespace server {

void AddTutorial(Features&) {}

}  // namespace server
