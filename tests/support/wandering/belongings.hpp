#pragma once
#include <string>
#include <vector>

struct WholeClient;

// One line for each balance, card, item and complete deck that the client has otherwise than the server.
std::vector<std::string> DifferencesFromServer(WholeClient& client);
