#pragma once
#include <map>

#include "contracts/shop/booster.hpp"
#include "contracts/shop/player_booster.hpp"
#include "networking/operation/operation.hpp"

// How a reward travels:
//
//  1. A purchase, a match's chest or a survival season has the server open a booster. The daily gift and the
//     leagues give boosters that wait there; mails, and so the clans' quests, bring content packs.
//  2. The client reads what was opened into an OpenBoosterResultData, and what lies in a pack into an Entry.
//  3. OpenBoosterResultDataParser, or EntryPackToPlayerBoosterDataParser, makes a PlayerBooster of it, with a
//     PlayerBoosterReward or several.
//  4. The booster service opens one booster at a time, and announces its rewards one by one.
//  5. StartupContextController lets the reward fill in an InfosPopupCardKeep, and wakes the reveal.
//  6. There PopupCardKeepContainers shows the reward; reward_words.cpp says what it is and what can be done.
//  7. The player's choice goes through ShownReward and the booster service to whoever made the booster.
//  8. The server's answer brings cards and balances up to date, and ShownReward credits what has no answer
//     of its own. Then comes the next reward.
//
// What a chest's popup can show by itself takes a shorter way: CollectLoot.
namespace AshvarKradel::Shop {

using IConvertCardToXpFromCurrentBoosterOperation = operation::IOperation;
using IRetrieveCardFromCurrentBoosterOperation = operation::IOperation;

struct IRetryOpenCurrentBoosterOperation : operation::IOperation {
  std::shared_ptr<Contents::PlayerBooster> PlayerBooster;
};

}  // namespace AshvarKradel::Shop

namespace AshvarKradel::Contents {

struct BoosterContentOperation;  // in booster_content.hpp
struct OpenBoosterResultData;

using BoosterCatalogue = std::map<int32_t, Booster>;

struct IRefreshBoostersOperation : operation::IOperation {
  const BoosterCatalogue* Boosters = nullptr;  // stays null when the catalogue wasn't replaced
};

// The catalogue of boosters, and the opening of one booster at a time: each reward is announced, the player
// makes a choice, and the next one follows. After the last, the server is asked for the next booster that
// waits, until there is none or one can't be opened. Events are raised from inside the call that causes them.
struct IBoosterService {
  virtual ~IBoosterService() = default;

  // ---- the catalogue
  virtual const BoosterCatalogue& Boosters() const = 0;
  virtual std::shared_ptr<IRefreshBoostersOperation> RefreshBoosters() = 0;
  virtual std::shared_ptr<BoosterContentOperation> GetBoosterContent(int32_t boosterId) = 0;
  virtual int32_t LoadBoosterFromId(int32_t boosterId) = 0;             // not supported: throws
  virtual int32_t RetrieveBoosterVersion(int32_t boosterId) const = 0;  // of its picture; 1 when unknown
  virtual engine::Event<>& OnBoostersUpdated() = 0;

  // ---- what is being opened; both may be none
  virtual std::shared_ptr<PlayerBooster> CurrentPlayerBooster() const = 0;
  virtual std::shared_ptr<PlayerBoosterReward> CurrentPlayerBoosterReward() const = 0;
  virtual int32_t CurrentPlayerBoosterRewardIndex() const = 0;  // among several; -1 before the first

  // ---- beginning
  // What the server has just opened: selects it, and hands out its first reward.
  virtual void OpenBooster(const OpenBoosterResultData& result) = 0;
  virtual void SelectBooster(
      std::shared_ptr<PlayerBooster> playerBooster) = 0;  // its maker hears the choices
  virtual void ForceToBooster(std::shared_ptr<PlayerBooster> boosterHolder) = 0;  // this service hears them
  virtual void ProcessNextCurrentBoosterReward() = 0;
  virtual void FailToBuyBooster() = 0;
  // Nobody shows the current reward: a match has come between. It and the rest of its booster come again,
  // before the server is asked for the next one.
  virtual void SetOpeningAside() = 0;
  // Whether a booster that comes with the main menu's data becomes the current one.
  virtual void EnableBoosterRetrievalFromMainMenuData() = 0;
  virtual void DisableBoosterRetrievalFromMainMenuData() = 0;

  // ---- the player's choices. While the server is asked about one, another does nothing, and gives null.
  virtual void AcceptCurrentReward() = 0;
  virtual void AcceptRewardFromCurrentServerBooster() = 0;
  virtual void ContinueCurrentOpening() = 0;
  virtual std::shared_ptr<Shop::IConvertCardToXpFromCurrentBoosterOperation>
  ConvertCardToXpFromCurrentBooster() = 0;
  virtual std::shared_ptr<Shop::IRetryOpenCurrentBoosterOperation> RetryOpenBooster() = 0;

  virtual engine::Event<PlayerBooster&>& OnPlayerBoosterSelected() = 0;
  virtual engine::Event<const PlayerBoosterReward&>& OnPlayerBoosterRewardObtained() = 0;
  virtual engine::Event<>& OnBuyBoosterError() = 0;
  virtual engine::Event<>& OnNoMorePlayerBooster() = 0;
};

}  // namespace AshvarKradel::Contents
