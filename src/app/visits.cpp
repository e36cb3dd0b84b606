#include "app/kit.hpp"
#include "app/pictures.hpp"

namespace zolvek::app {

const std::vector<Visit>& Visits() {
  static const std::vector<Visit> visits = {{"the look", VisitKit}};
  return visits;
}

}  // namespace zolvek::app
