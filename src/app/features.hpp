#pragma once

// Everything the client consists of, registered in the order in which it starts. Then loading the launch
// scene (ContextScenesReferencer) starts it.
void RegisterFeatures();
