#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitTutorial(Tour&) {}

}  // namespace zolvek::app
