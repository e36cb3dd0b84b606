#pragma once
#include <span>

struct WholeClient;

// What befalls players without their doing.
struct Surprise {
  const char* story;
  void (*happen)(WholeClient& client);
  void (*pass)(WholeClient& client) = nullptr;  // some seconds later
};

std::span<const Surprise> HarmlessSurprises();  // no reply is lost by them
std::span<const Surprise> Breakdowns();
void GreetAtTable(WholeClient& client);  // the opponent does, which the computer never would
