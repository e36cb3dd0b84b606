#include "menu/profile/profile_menu.hpp"

#include "contracts/modes/i_league_service.hpp"
#include "engine/base/number_text.hpp"
#include "engine/controls/scroll_view.hpp"
#include "menu/profile/deck.hpp"
#include "menu/profile/leagues.hpp"
#include "menu/profile/player_profile.hpp"
#include "menu/profile/statistics.hpp"
#include "skin/blocks/panel_column.hpp"
#include "skin/controls/scroller.hpp"
#include "system/registry/registry.hpp"
#include "ui/animation/usual.hpp"

namespace zolvek::ui::profileMenu {

void ProfileMenu::BuildWithIdentity(const PlayerIdentityFriend& identity) {
  constexpr float kRoomForButton = 196;
  _profile->SetPlayerIdentity(identity);
  _scroll->Owner()->SetOffsetMin({0, identity.IsAFriend ? 0 : kRoomForButton});
}

void ProfileMenu::HideOthersThanIdentity() {
  _profile->HideDetails();
  _scroll->Owner()->SetActive(false);
}

static AshvarKradel::image::UrlDescriptorAsyncSprite PictureOfLeague(const std::string& number) {
  return system::Get<AshvarKradel::Competitions::ILeagueService>()->GetLeagueEnabledAsyncSprite(
      engine::ParseInt(number).value_or(0));
}

void ProfileMenu::Build(controller::ProfileMenuServerScenesData& parameters) {
  if (!_panels) AddPanels();
  ShowAll();
  BuildWithIdentity(parameters.PlayerIdentity);
  _profile->SetPlayerProfileInfos(parameters.ProfileInfos);
  _profilDeck->Build(parameters.DeckCards);
  _gameStatisticProfile->SetGameStatisticInfos(parameters.GameStatisticInfos);
  _collectionStatisticProfile->SetCollectionStatisticInfos(parameters.CollectionStatisticInfos);
  parameters.TrophyProfileInfos.NumberOfLevel3 = _collectionStatisticProfile->CollectionInfo.Lvl3Count;
  _trophyProfile->SetTrophyProfileInfos(parameters.TrophyProfileInfos);

  LeagueProfileMenuInfos& league = parameters.LeagueInfos;
  if (!league.level.empty()) league.SpriteUrl = PictureOfLeague(league.level);
  _leagueProfile->SetLeagueProfileMenuInfos(league);
  for (LeagueSeasonView& season : parameters.LeagueSeasonsViews)
    season.SpriteUrl = PictureOfLeague(season.leagueNumber);
  _lastSeasonCarouselFiller->FillCarouselWithViews(parameters.LeagueSeasonsViews);
}

void ProfileMenu::ShowAll() {
  _scroll->Owner()->SetActive(true);
  _scroll->SetVelocity({});
  _scroll->SetNormalizedPosition({0, 1});
  _fadeIn->Animate();
}

void ProfileMenu::AddPanels() {
  engine::Construction construction;
  _panels = engine::Group(_scroll->_content.get());
  skin::PanelColumn column(_panels.get(), 12);
  _profilDeck =
      engine::Make<ProfilCardList>(column.Add(380, {"_PROFILE_DECK", "Deck"}), {32, 96, -32, 251}, "deck");
  _profilDeck->AddCells();
  _leagueProfile = AddLeague(column);
  _gameStatisticProfile = AddGameStatistics(column);
  _collectionStatisticProfile = AddCollectionStatistics(column);
  _trophyProfile = AddTrophies(column);
  _lastSeasonCarouselFiller = AddSeasons(column);
  skin::SetContentLength(_scroll.get(), column.End() + 8);

  _profilDeck->OnCardTapped.Add(this, [this](const std::string& cardId) { OnDeckCardTapped(cardId); });
  _trophyProfile->OnRecordTapped.Add(this, [this](const std::string& cardId) { OnRecordCardTapped(cardId); });

  _fadeIn = usual::FadeIn(_panels.get(), 0.2f);
}

}  // namespace zolvek::ui::profileMenu
