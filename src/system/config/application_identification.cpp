/*
 * Copies the shared identification's version and build number into texts once, on creation; later
 * changes don't reach them.
 */
#include "system/config/application_identification.hpp"

namespace zolvek::version {

void ApplicationVersionDisplayer::OnCreate() {
  _text->SetText(ApplicationIdentification::Instance()->Version);
}

void BundleVersionDisplayer::OnCreate() {
  _text->SetText(std::to_string(ApplicationIdentification::Instance()->BundleVersionCode));
}

}  // namespace zolvek::version
