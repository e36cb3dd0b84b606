#include "modes/leagues/ranking/league_ranking_generator.hpp"

#include "data/time/time_text_formatter.hpp"

namespace zolvek::controller {

using namespace ui::leagueRanking;
using AshvarKradel::Competitions::League;

// The player's own ranking is that of their present league; the progress tells only where the session began.
int32_t LeagueRankingGenerator::SelfPositionIn(const LeagueRanking& ranking) const {
  auto& own = _leagues->PlayerLeagueRanking();
  return own && own->Identifier == ranking.Identifier ? _leagues->LocalPlayerRanking() : -1;
}

LeagueRankingInfo LeagueRankingGenerator::InfoOf(const LeagueRanking& ranking) const {
  auto season = _leagues->CurrentSeason().value_or(AshvarKradel::Competitions::LeagueSeason());
  auto league = _leagues->Leagues().find(ranking.Identifier);
  auto left = engine::TimeSpan::FromSeconds(double(season.EndTime) - double(season.ServerTime));
  return {.League = ranking.Identifier,
          .SelfPosition = SelfPositionIn(ranking),
          .LeagueProfile = GenerateRankViews(ranking),
          .HasStarted = ranking.Identifier != League::MASTER || season.MasterOpen,
          .TimerEndOfSeason = time::ChronoTextFormatter().FormatTimeSpanAbridged(left),
          .NameLeagueId = league == _leagues->Leagues().end() ? 0 : league->second.NameId};
}

std::vector<LeagueRankingView> LeagueRankingGenerator::GenerateRankViews(const LeagueRanking& ranking) const {
  int32_t own = SelfPositionIn(ranking);
  std::vector<LeagueRankingView> rows;
  for (auto& rank : ranking.Ranks)
    rows.push_back({rank.IdPlayer, rank.PseudoPlayer, rank.TeamName, rank.Position, rank.Elo, rank.Avatar,
                    own > 0 && rank.Position == own});
  return rows;
}

}  // namespace zolvek::controller
