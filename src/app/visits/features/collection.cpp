#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitCollection(Tour&) {}

}  // namespace zolvek::app
