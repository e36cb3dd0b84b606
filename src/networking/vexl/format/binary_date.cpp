#include "networking/vexl/format/binary_date.hpp"

#include <ctime>
#include <stdexcept>

namespace VEXL {

using engine::DateTime;
using engine::TimeSpan;

static constexpr int kTickBits = 62;

// How far the device's clock on the wall is ahead at that moment.
static TimeSpan LocalOffset(DateTime utc) {
  std::time_t seconds = utc.UnixSeconds();
  std::tm local{};
  localtime_r(&seconds, &local);
  return {local.tm_gmtoff * TimeSpan::kTicksPerSecond};
}

int64_t ToBinaryDate(DateTime date) {
  if (date.kind == DateTime::Kind::Local) {
    DateTime nearly = date - LocalOffset(date);
    date = date - LocalOffset(nearly);
  }
  return int64_t(uint64_t(date.ticks) | uint64_t(date.kind) << kTickBits);
}

DateTime FromBinaryDate(int64_t binary) {
  int64_t ticks = binary & ((int64_t(1) << kTickBits) - 1);
  uint64_t kind = uint64_t(binary) >> kTickBits;
  if (ticks > DateTime::kLast || kind > 2) throw std::out_of_range("a message holds a date beyond all dates");
  DateTime date{ticks, DateTime::Kind(kind)};
  return date.kind == DateTime::Kind::Local ? date + LocalOffset(date) : date;
}

}  // namespace VEXL
