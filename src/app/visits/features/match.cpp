#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitMatch(Tour&) {}

}  // namespace zolvek::app
