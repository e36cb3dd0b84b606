#include "server/modes/modes.hpp"

namespace server {

void AddModes(Features& features) {
  AddLeagues(features);
  AddModesPictures(features);
}

}  // namespace server
