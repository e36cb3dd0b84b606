#pragma once
#include "contracts/menu/profile_infos.hpp"
#include "contracts/modes/player_identity.hpp"
#include "data/player/decks/player_deck.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace AshvarKradel::Player {
struct RetrievePlayerProfileResponseData;
}

namespace zolvek::ui {

struct PlayerIdentityFriend : AshvarKradel::Contents::History::PlayerIdentity {
  bool IsAFriend = false;  // players are their own
};

namespace controller {

struct ProfileMenuServerScenesData : ServerSceneParameter {
  PlayerIdentityFriend PlayerIdentity;  // who is shown

  // What the page has fetched about the player.
  profileMenu::PlayerProfilInfos ProfileInfos;
  profileMenu::TrophyProfileInfos TrophyProfileInfos;
  profileMenu::GameStatisticProfileInfos GameStatisticInfos;
  std::vector<std::string> CollectionStatisticInfos;  // the ids of the player's cards
  std::vector<AshvarKradel::Player::DeckCard> DeckCards;
  profileMenu::LeagueProfileMenuInfos LeagueInfos;
  std::vector<profileMenu::LeagueSeasonView> LeagueSeasonsViews;

  // Leaves nothing of the player before.
  void SetParameter(const AshvarKradel::Player::RetrievePlayerProfileResponseData& reply);
};

}  // namespace controller

// From any screen of the menu.
void OpenProfile(const AshvarKradel::Contents::History::PlayerIdentity& player);

}  // namespace zolvek::ui
