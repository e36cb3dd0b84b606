#include "shop/shopper.hpp"

#include "shop/register_shop.hpp"

using namespace AshvarKradel;
using std::to_string;
using zolvek::ui::popupCardKeep::InfosPopupCardKeep;
using enum InfosPopupCardKeep::Situations;

static std::string InWords(const InfosPopupCardKeep& infos) {
  std::string amount = to_string(infos.Amount);
  switch (infos.Situation) {
    case ERROR:
      return "error " + infos.ErrorMessage.Key;
    case NEW_CARD:
      return "new " + infos.BaseCard;
    case LEVEL_MAX_CARD:
    case FUSION_XP:
      return "owned " + infos.BaseCard;
    case FUSION_LEVEL_UP:
      return "fuse " + infos.BaseCard + " to " + infos.LevelUpCard;
    case EVOLUTION:
      return "evolve " + infos.BaseCard + " to " + infos.LevelUpCard;
    case DICE_GAIN:
      return "die " + infos.BaseCard;
    case SOFT_CURRENCY:
      return "cash " + amount;
    case HARD_CURRENCY:
      return "coins " + amount;
    case SEAL:
      return "seal " + to_string(int(infos.SealType)) + ": " + to_string(infos.SealAmountPossessed) + "+" +
             amount;
    case DICE_SAVER:
      return "saver " + to_string(infos.DiceSaverDuration);
    case BOOSTER:
      return "booster " + to_string(infos.BoosterId);
    case CONTENT_PACK:
      return "pack " + to_string(infos.ContentPackId);
    case ITEM:
      return "item " + to_string(infos.ItemId.Value) + " x" + amount;
  }
  return "?";
}

void Reveal::Show(const Contents::PlayerBoosterReward& reward) {
  reward.FillParameter(parameters);
  parameters.SoftAfterPurchase = reward.PreviousSoft;
  parameters.HardAfterPurchase = reward.PreviousHard;
  shown = std::make_shared<Shop::ShownReward>(parameters);
  seen.push_back(InWords(*parameters.Infos));
}

void Reveal::ShowFailure() {
  Show(Contents::PlayerBoosterRewardError("_CONNEXION_ERROR", -1, -1));
}

void Reveal::End() {
  shown = nullptr;
  seen.push_back("end");
}

static std::shared_ptr<server::GameServer> ServerFor(std::string_view state) {
  auto server = std::make_shared<server::GameServer>();
  server->StartPlayersAs(state);
  return server;
}

Shopper::Shopper(std::string_view state) : Shopper(ServerFor(state)) {}

Shopper::Shopper(std::shared_ptr<server::GameServer> gameServer)
    : LoggedIn({Shop::RegisterShopServices}, std::move(gameServer)) {
  boosters->OnPlayerBoosterRewardObtained().Add(&reveal, &Reveal::Show);
  boosters->OnBuyBoosterError().Add(&reveal, &Reveal::ShowFailure);
  boosters->OnNoMorePlayerBooster().Add(&reveal, &Reveal::End);
}

void Shopper::StartMenu() {
  LoadMenuData();
  boosters->ProcessNextCurrentBoosterReward();
}

Words Shopper::Settle() {
  constexpr double kLongestPause = 1.6;
  Words commands;
  for (int round = 0; round < 20; ++round) {
    Run(kLongestPause);
    EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside() && !server.faults.IsHolding(); }));
    Words calls = server.Calls();
    if (calls.empty()) return commands;
    for (const std::string& call : calls) commands.push_back(call.substr(call.find('_') + 1));
  }
  ADD_FAILURE() << "calls without end: " << commands.back();
  return commands;
}

void Shopper::PressMainButton() {
  auto shown = reveal.shown;
  const InfosPopupCardKeep& infos = *reveal.parameters.Infos;
  switch (infos.Situation) {
    case FUSION_XP:
      if (infos.LevelUpCard == "-1" && infos.CanSell)
        return shown->Accept();  // of the highest level: that sells it
      shown->ConvertToXp();
      return;
    case NEW_CARD:
    case FUSION_LEVEL_UP:
    case EVOLUTION:
    case DICE_GAIN:
    case BOOSTER:
    case CONTENT_PACK:
      return shown->Accept();
    default:
      return shown->Continue();
  }
}

Words Shopper::TakeAll() {
  Settle();
  for (int presses = 0; reveal.shown && presses < 30; ++presses) {
    PressMainButton();
    Settle();
  }
  EXPECT_FALSE(reveal.shown) << "the reveal never closes";
  return std::exchange(reveal.seen, {});
}
