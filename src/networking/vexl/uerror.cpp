#include "networking/vexl/uerror.hpp"

namespace VEXL {

const ClassInfo& UError::Class() const {
  static const ClassInfo info =
      Describe<UError>("VEXL.UError").Field("code", &UError::code).Field("message", &UError::message);
  return info;
}

}  // namespace VEXL
