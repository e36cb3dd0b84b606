#pragma once
#include <vector>

#include "data/contents/loading_screen_data.hpp"

namespace AshvarKradel::Contents {

// What the server sends once after the log-in.
struct GetDataResponseData {
  std::vector<LoadingScreenData> LoadingScreens;
};

}  // namespace AshvarKradel::Contents
