#pragma once
#include "contracts/menu/profile.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::ui::profileMenu {

class CollectionStatisticProfile;
class GameStatisticProfile;
class LastSeasonCarouselFiller;
class LeagueProfileMenu;
class PlayerProfile;
class ProfilCardList;
class TrophyProfile;

// Who a player is, over panels that scroll. These are made when the first profile has come.
class ProfileMenu : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<PlayerProfile> _profile;
  engine::Ref<engine::ScrollView> _scroll;

  engine::Event<const std::string& /*cardId*/> OnDeckCardTapped, OnRecordCardTapped;

  void BuildWithIdentity(const PlayerIdentityFriend& identity);
  void HideOthersThanIdentity();
  void Build(controller::ProfileMenuServerScenesData& parameters);  // completes them, and shows all

 private:
  void AddPanels();
  void ShowAll();

  engine::Ref<engine::SceneObject> _panels;
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _fadeIn;
  engine::Ref<ProfilCardList> _profilDeck;
  engine::Ref<LeagueProfileMenu> _leagueProfile;
  engine::Ref<GameStatisticProfile> _gameStatisticProfile;
  engine::Ref<CollectionStatisticProfile> _collectionStatisticProfile;
  engine::Ref<TrophyProfile> _trophyProfile;
  engine::Ref<LastSeasonCarouselFiller> _lastSeasonCarouselFiller;
};

}  // namespace zolvek::ui::profileMenu
