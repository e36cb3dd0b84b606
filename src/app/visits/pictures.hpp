#pragma once

namespace zolvek::app {

struct Options;

// Makes the visits that the options choose, and prints what is wrong with the texts on their pictures. False
// when a visit has failed, an exception was caught, or there is no such visit.
bool SavePictures(const Options& options);

}  // namespace zolvek::app
