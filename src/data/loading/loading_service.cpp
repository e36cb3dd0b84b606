/*
 * Builds the loading screens from received data and hands them out in turn. OnDataReceived
 * replaces the list and sorts it by position; NextLoadingScreen moves an index round the list and
 * skips screens that don't suit the player's league. The index lives on between calls and is not
 * reset by new data.
 */
#include "data/loading/loading_service.hpp"

#include <algorithm>

#include "data/contents/get_data_response_data.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/unicode.hpp"

namespace AshvarKradel::Loading {

LoadingScreen::LoadingScreen(std::string imageUrl, std::string tipTextKey,
                             std::shared_ptr<const ValueChecker<int>> leagueChecker)
    : AsyncUrl{"", "loadingCombat", std::move(imageUrl)},
      TipTextKey(std::move(tipTextKey)),
      _leagueChecker(std::move(leagueChecker)) {}

static std::shared_ptr<const ValueChecker<int>> LeagueChecker(const Contents::LoadingScreenData& data) {
  if (data.CheckOperator == ">=")
    return std::make_shared<GreaterOrEqualIntChecker>(data.LeagueToCheckAgainst);
  if (data.CheckOperator == "<=") return std::make_shared<LesserOrEqualIntChecker>(data.LeagueToCheckAgainst);
  if (data.CheckOperator == "==") return std::make_shared<StrictEqualsIntChecker>(data.LeagueToCheckAgainst);
  // An operator other than the three above, an empty one included, makes the screen fit every
  // league.
  return std::make_shared<AlwaysTrueIntChecker>(data.LeagueToCheckAgainst);
}

static LoadingScreen BuildFromLoadingScreenData(const Contents::LoadingScreenData& data) {
  // The tip's key comes from the picture's name without its extension: "fire.png" gives
  // "_TUTORIAL_TEXT_FIRE". Without a dot, rfind returns npos and the whole name is kept.
  std::string name = data.ImageUrl.substr(0, data.ImageUrl.rfind('.'));
  LoadingScreen screen(data.ImageUrl, LoadingScreen::TUTORIAL_KEY_PREFIX + engine::ToUpper(name),
                       LeagueChecker(data));
  screen.Position = data.Position;
  return screen;
}

void LoadingService::OnDataReceived(const Contents::GetDataResponseData& responseData) {
  _loadingScreens.clear();
  for (auto& data : responseData.LoadingScreens) _loadingScreens.push_back(BuildFromLoadingScreenData(data));
  // Stable, so screens with equal positions stay in the order in which they were received.
  std::ranges::stable_sort(_loadingScreens, {}, &LoadingScreen::Position);
}

LoadingScreen LoadingService::NextLoadingScreen() {
  int league = _playerAccount->Player.League;
  // One full round at most, so the loop ends even if no screen suits. An empty list skips it, and
  // with it the modulo by zero.
  for (size_t tries = 0; tries < _loadingScreens.size(); ++tries) {
    // The index starts at -1, so the first call tries screen 0. The modulo also brings an old
    // index back into a list that has become shorter: after 7, with 3 screens left, comes 8 % 3 =
    // 2.
    _currentLoadingScreenIndex = (_currentLoadingScreenIndex + 1) % int(_loadingScreens.size());
    const LoadingScreen& screen = _loadingScreens[_currentLoadingScreenIndex];
    if (screen.CanBeShownAtLeague(league)) return screen;
  }
  return _defaultLoadingScreen;
}

}  // namespace AshvarKradel::Loading
