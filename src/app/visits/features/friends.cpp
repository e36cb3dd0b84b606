#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitFriends(Tour&) {}

}  // namespace zolvek::app
