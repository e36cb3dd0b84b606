#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitClans(Tour&) {}

}  // namespace zolvek::app
