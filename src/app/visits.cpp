#include "app/kit.hpp"
#include "app/pictures.hpp"
#include "app/popup_visits.hpp"

namespace zolvek::app {

const std::vector<Visit>& Visits() {
  static const std::vector<Visit> visits = {{"the look", VisitKit}, {"the popups", VisitPopups}};
  return visits;
}

}  // namespace zolvek::app
