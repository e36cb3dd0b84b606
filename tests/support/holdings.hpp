#pragma once
#include <string>
#include <vector>

namespace server {
class GameServer;
}

// Balances, cards, fragments and items of the player who is logged in, in words that compare.
std::vector<std::string> HoldingsShown();
std::vector<std::string> HoldingsOnServer(server::GameServer& gameServer);

// One line for each of these, his level and his complete decks, that only one side has.
std::vector<std::string> DifferencesFromServer(server::GameServer& gameServer);
