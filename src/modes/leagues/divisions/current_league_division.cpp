#include "modes/leagues/divisions/current_league_division.hpp"

#include "contracts/modes/scenes.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/shared/rewards/popup_reward_infos.hpp"
#include "ui/widgets/currency_to_icon_library.hpp"

namespace zolvek::ui::leagueDivision {

void CurrentLeagueDivision::Build(std::vector<LeagueDivisionDisplayerViewParameters> lowestFirst,
                                  int32_t levelToShow) {
  std::ranges::reverse(lowestFirst);
  _list->SetElementsToDisplay(std::move(lowestFirst));
  _levelToShow = levelToShow;
}

void CurrentLeagueDivision::Open() {
  BaseCanvas::Open();
  _list->SetupCarousel();
  _list->ScrollToElementAtIndex(_list->Count() - _levelToShow);
}

void CurrentLeagueDivisionAdaptater::Adapt() {
  engine::LogInfo("Cannot adapt : " + std::to_string(_leagueDivisionDisplayerViews.size()) +
                  " elements for league division : " + _currentLeagueDivision->Owner()->Name());
}

}  // namespace zolvek::ui::leagueDivision

namespace zolvek::controller {

using namespace ui::leagueDivision;

void CurrentLeagueDivisionUIController::BuildUi() {
  auto& leagues = ui::Parameter<CurrentLeagueDivisionSceneParameter>().LeagueDivisionDisplayerViews;
  std::vector<LeagueDivisionDisplayerViewParameters> rows;
  for (LeagueDivisionDisplayerView& league : leagues) {
    LeagueReward& reward = league.LeagueRewardContainer.Reward;
    reward.Sprite = CurrencyIcons().GetSpriteFromCurrency(int(reward.Type));
    rows.push_back(
        {league, int32_t(leagues.size()) + 1 - league.LeagueDivisionTitleDisplayer.LeagueInfos.Level});
  }
  View().Build(std::move(rows), leagues.empty() ? 1 : leagues.front().ActualPlayerLeague);
}

void CurrentLeagueDivisionUIController::OpenBigCardViewForCard(const std::string& cardId) {
  using namespace ui::popup::BigCard;
  auto* catalogue = ui::cardRetriever::CardInfosRetriever::Instance();
  if (catalogue->DoesPlayerOwnsCard(cardId))
    ZoomOwnCard(catalogue->GetPlayerCardIdByCardId(cardId));
  else
    ZoomCatalogueCard(cardId);
}

void CurrentLeagueDivisionUIController::OpenRewardInfoFor(
    const AshvarKradel::quests::RewardEntry& rewardEntry) {
  system::sounds::PlayClick();
  _rewardPopup->BuildWith(*rewardEntry.Entry);
  _rewardPopup->Open();
}

// A rim around the league's panorama.
static sprites::Picture LeagueBanner(const char* name, engine::Color top, engine::Color bottom) {
  return sprites::FromDrawing(
      name, [=](engine::Painter& painter, engine::Rect r) { painter.Outline(r, 24, 3, top, bottom); });
}

void BuildLeagueDivisionsScene(engine::SceneBuilder& scene) {
  auto& banners = ui::Parameter<LeagueBannerLibrary>();
  banners.ProBanner = LeagueBanner("pro banner", engine::Rgb(0xFBE3A2, 70), engine::Rgb(0x8F6429, 70));
  banners.ClassicBanner = LeagueBanner("classic banner", engine::Rgb(0xD9F5EA, 24), engine::Rgb(0xD9F5EA, 8));

  auto screen = ui::AddPage<CurrentLeagueDivisionUIController>(scene, LeagueDivisionsScene(),
                                                               {"_DIVISIONS_TITLE", "Ligues"});
  auto buildRow = [controller = screen.controller](engine::Parent list) {
    auto* row = engine::Make<LeagueDivisionDisplayer>(list, {32, 0, -32, LeagueTitleDisplayer::kHeight});
    row->AddContents(controller);
    return row;
  };
  screen.view->_list = ui::carousel::MakeList<LeagueDivisionCarousel>(screen.body, {0, 168}, buildRow);
  screen.view->_list->_spacing = 28;
  screen.view->_list->_padding = 24;
  screen.controller->_rewardPopup = quest::MakePopupRewardInfos(screen.body);
}

}  // namespace zolvek::controller
