#pragma once
#include <map>
#include <string>
#include <vector>

namespace server {
class GameServer;
}

// What a player owns: each thing by its name, with its state in words that compare.
using Holdings = std::map<std::string, std::string>;

// Balances, cards, fragments and items of the player who is logged in.
Holdings HoldingsShown();
Holdings HoldingsOnServer(server::GameServer& gameServer);

// One line for each thing that the menu shows otherwise than the server has it. This compares all that a
// player sees as their own; what is new there belongs into one of the files in support/holdings.
std::vector<std::string> DifferencesFromServer(server::GameServer& gameServer);
