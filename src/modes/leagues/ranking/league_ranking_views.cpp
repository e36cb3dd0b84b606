#include "modes/leagues/ranking/league_ranking_views.hpp"

#include "data/texts/text_service.hpp"
#include "engine/ui/image.hpp"
#include "modes/leagues/league_panorama.hpp"
#include "skin/blocks/icon.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "system/text/verbatim.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/shared/league_logo.hpp"

namespace zolvek::ui::leagueRanking {

static std::string PositionText(int32_t position) {
  return position > 0 ? "#" + std::to_string(position) : "";
}

// ---- a row

void LeagueRankingDisplayer::Replenish(const LeagueRankingView& view) {
  _view = view;
  Owner()->SetName("rank " + std::to_string(view.Position));
  _row.name->SetText(view.Name);
  _row.second->SetText(view.Clan == " " ? "" : view.Clan);
  _row.rank.Show(view.Position, PositionText(view.Position));
  _row.SetPoints(std::to_string(view.Elo));
  _row.SetOwn(view.IsSelf);
  _row.avatar->SetPlayer(view.Id);
  _avatar->SetImage(view.LogoAsync);
}

void LeagueRankingDisplayer::Selected() {
  system::sounds::PlayClick();
  engine::LogInfo("clic on player: " + _view.Name);
  _clickOnItem(_view.Id);
}

static LeagueRankingDisplayer* BuildRankingRow(engine::Parent list, engine::Callback<int32_t> clickOnItem) {
  skin::RankingRow row = skin::MakeRankingRow(list);
  engine::SetPlace(row.box->Owner(), {32, 0, -32, skin::kRankingRowHeight});
  row.name->SetPlain(true);
  row.second->SetPlain(true);
  auto* displayer = engine::Add<LeagueRankingDisplayer>(row.box);
  displayer->_row = row;
  displayer->_avatar = engine::Add<AsyncSprite>(row.picture);
  displayer->_clickOnItem = std::move(clickOnItem);
  engine::Add<engine::Button>(row.box)->_clicked.Add(displayer, &LeagueRankingDisplayer::Selected);
  return displayer;
}

// ---- both rankings

static std::string NameOf(const LeagueRankingInfo& info) {
  std::string otherwise = WithVariables(info.NameLeague.GetTextFromKey(), {std::to_string(info.League)});
  return system::Get<AshvarKradel::Texts::ITextService>()->GetText(info.NameLeagueId, otherwise);
}

void LeagueRankingBase::Build(const LeagueRankingInfo& info,
                              const AshvarKradel::image::UrlDescriptorAsyncSprite& picture) {
  _info = info;
  ShowLeaguePanorama(*_panorama, info.League);
  _leaguePicture->SetLeague(info.League);
  _leaguePicture->Build(picture);
  _leagueName->SetText(NameOf(info));
  _selfPosition->SetText(PositionText(info.SelfPosition));
  _seasonEndAmount->SetText(info.TimerEndOfSeason);
  _seasonEnd->SetActive(info.HasStarted);
  _notStarted->SetActive(!info.HasStarted);
  _nobody->SetActive(info.HasStarted && info.LeagueProfile.empty());
}

void LeagueRankingBase::Open() {
  BaseCanvas::Open();
  _list->SetElementsToDisplay(_info.HasStarted ? _info.LeagueProfile : std::vector<LeagueRankingView>());
  _list->SetupCarousel();
  _list->ScrollToElementAtIndex(std::max(_info.SelfPosition, 1) - 1);
}

void LeagueRankingNormal::Build(const LeagueRankingNormalSceneParameter& parameter) {
  LeagueRankingBase::Build(parameter.LeagueRankingSettings, parameter.LeagueIconAsyncPath);
  _secondLine->ChangeDynamicKeyAndLoad("_RANKING_DIVISION", "Division {0}",
                                       {Verbatim(parameter.LeagueRankingSettings.NameDivision)});
}

void LeagueRankingMaster::Build(const LeagueRankingMasterSceneParameter& parameter,
                                const std::string& giftCurrency) {
  const LeagueRankingInfoMaster& info = parameter.LeagueRankingSettings;
  LeagueRankingBase::Build(info, parameter.LeagueIconAsyncPath);
  _selfPosition->Owner()->SetActive(info.SelfPosition > 0 &&
                                    info.SelfPosition <= MAX_PROFILE_IN_MASTER_DIVISION);
  _secondLine->Owner()->SetActive(info.EndSeasonGift > 0);
  _secondLine->ChangeDynamicKeyAndLoad("_RANKING_GIFT", "Récompense : {0}",
                                       {std::to_string(info.EndSeasonGift) + " " + giftCurrency});
}

engine::Button* LeagueRankingBase::AddContents(engine::Parent page, const skin::Words& button,
                                               engine::Callback<int32_t> clickOnItem) {
  using engine::Font;
  engine::Shape* panel = skin::Surface(page, {32, 184, -32, 284}, look::Panel);
  _panorama = engine::Make<skin::Panorama>(panel, {10, 10, -10, -10});
  _leaguePicture = MakeLeagueLogo(panel, {32, 32, 220, 220});
  _leagueName = skin::Label(panel, {284, 40, -32, 70}, {Font::Black, 52, palette::kIvory});
  _leagueName->Owner()->SetName("league");
  _secondLine = DynamicText(skin::Label(panel, {284, 116, -240, 50}, {Font::Bold, 34, palette::kIvory}));
  _seasonEnd = engine::Group(panel, {284, 184, -240, 70});
  skin::Label(_seasonEnd.get(), {0, 0, 0, 34}, {Font::Bold, 26, palette::kIvory},
              {"_RANKING_SEASON_END", "Fin de saison"});
  _seasonEndAmount = skin::Label(_seasonEnd.get(), {0, 32, 0, 42}, type::Amount);
  _selfPosition =
      skin::Label(panel, {776, 172, -40, 90}, {Font::Black, 68, palette::kBrass}, {}, engine::Align::Right);
  _selfPosition->Owner()->SetName("own position");

  _list = carousel::MakeList<LeagueRankingCarousel>(
      page, {0, 484, 0, -196},
      [clickOnItem](engine::Parent list) { return BuildRankingRow(list, clickOnItem); });
  _list->_spacing = skin::kRowGap;
  _list->_padding = 16;

  constexpr engine::Place kNotice{32, 940, -32, 260, engine::Middle};
  _notStarted = skin::MakeEmptyNotice(page, kNotice, symbol::Time,
                                      {"_RANKING_NOT_STARTED", "Cette ligue n’a pas encore commencé"});
  _nobody = skin::MakeEmptyNotice(page, kNotice, symbol::League,
                                  {"_RANKING_NOBODY", "Personne n’est encore classé"});
  return skin::MakeButton(page, {150, 1756, 780, 124, engine::Bottom}, skin::Kind::Felt, button).button;
}

}  // namespace zolvek::ui::leagueRanking
