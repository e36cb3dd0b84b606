#include "app/demonstration.hpp"
#include "app/pictures.hpp"

namespace zolvek::app {

const std::vector<Visit>& Visits() {
  static const std::vector<Visit> visits = {{"the demonstration", VisitDemonstration}};
  return visits;
}

}  // namespace zolvek::app
