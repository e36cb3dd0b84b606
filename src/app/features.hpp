#pragma once

namespace zolvek::app {

// Everything the client consists of, registered in the order in which it starts.
void RegisterFeatures();

// Then this begins with the launch scene, which leads to the first context.
void StartClient();

}  // namespace zolvek::app
