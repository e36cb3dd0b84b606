#pragma once

// While it lives, the frames of each wait grow to an eighth of a second: long games cost a fraction.
struct SlowPhone {
  SlowPhone();
  ~SlowPhone();
  SlowPhone(const SlowPhone&) = delete;
};
