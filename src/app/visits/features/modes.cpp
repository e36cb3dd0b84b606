#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitModes(Tour&) {}

}  // namespace zolvek::app
