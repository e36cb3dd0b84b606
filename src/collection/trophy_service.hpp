#pragma once
#include "contracts/collection/i_trophy_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Game {
struct GetEndGameResultResponseData;
}

namespace AshvarKradel::Contents {

class TrophyService : public Service<TrophyService, ITrophyService> {
 public:
  engine::Event<const TrophiesPerCard&>& OnNewTrophiesEarned() override { return _onNewTrophiesEarned; }
  bool LocalPlayerHasAccessToService() const override { return _hasAccess; }
  bool LocalPlayerHasAccessToTrophyCards() const override { return _hasAccessToCards; }
  void ClearNewTrophies() override { _newTrophies.clear(); }
  const TrophiesPerCard& GetNewTrophies() const override { return _newTrophies; }
  bool HasNewTrophies() const override { return !_newTrophies.empty(); }

  // In place of those of the match before, shown or not.
  void ExtractNewTrophiesFromEndGameResult(const Game::GetEndGameResultResponseData& endGameResultData);

 private:
  void ForgetPlayer() override { ClearNewTrophies(); }
  void Start() override;
  void OnDataReceived(const GetDataResponseData& responseData) override;

  TrophiesPerCard _newTrophies;
  engine::Event<const TrophiesPerCard&> _onNewTrophiesEarned;
  bool _hasAccess = false, _hasAccessToCards = false;
};

}  // namespace AshvarKradel::Contents
