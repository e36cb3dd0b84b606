#include "app/visits/tour.hpp"

namespace zolvek::app {

void VisitShop(Tour&) {}

}  // namespace zolvek::app
