#pragma once
#include <map>
#include <string>

namespace AshvarKradel::Game {
struct Game;
}

namespace zolvek::ui::fight {

// Puts the cards of a match into the catalogue that card views are built from: at first in place of the
// menu's, then in place of themselves.
class MatchCatalogue {
 public:
  void Update(const AshvarKradel::Game::Game& game);

 private:
  std::map<std::string, int32_t> _basicAttacks;  // by the cards' ids, as the menu had them
  bool _hasReplacedTheMenus = false;
};

}  // namespace zolvek::ui::fight
