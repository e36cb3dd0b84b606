#pragma once
#include <span>

struct WholeClient;

// What befalls a player without his doing.
struct Surprise {
  const char* story;
  void (*happen)(WholeClient& client);
};

std::span<const Surprise> HarmlessSurprises();  // no reply is lost by them
void CutLinks(WholeClient& client);
