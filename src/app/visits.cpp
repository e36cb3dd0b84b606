#include "app/boot/boot_visit.hpp"
#include "app/kit.hpp"
#include "app/pictures.hpp"
#include "app/popup_visits.hpp"

namespace zolvek::app {

const std::vector<Visit>& Visits() {
  static const std::vector<Visit> visits = {
      {"the start", VisitBoot}, {"the popups", VisitPopups}, {"the look", VisitKit}};
  return visits;
}

}  // namespace zolvek::app
