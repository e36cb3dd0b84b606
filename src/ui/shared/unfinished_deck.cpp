/*
 * Tells the player in a popup how many characters a deck needs, with the number taken from
 * DECK_SIZE.
 */
#include "ui/shared/unfinished_deck.hpp"

#include "data/player/decks/player_deck.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::ui {

void TellDeckIsUnfinished() {
  popup::Tell({"_NB_PERSO_MIN", "Il faut {0} persos dans le deck pour jouer !"},
              {std::to_string(AshvarKradel::Player::PlayerDeck::DECK_SIZE)}, {}, {"_OK", "Ok"});
}

}  // namespace zolvek::ui
