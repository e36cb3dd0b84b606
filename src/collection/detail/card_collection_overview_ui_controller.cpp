#include "collection/detail/card_collection_overview_ui_controller.hpp"

#include "collection/card_operations.hpp"
#include "collection/detail/items/item_actions.hpp"
#include "collection/generator_card_overview_info.hpp"
#include "contracts/collection/card_messages.hpp"
#include "contracts/collection/scenes.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/shared/cards/level_3_purchase.hpp"

namespace zolvek::controller {

using namespace ui::collection::card::overview;
using AshvarKradel::Contents::CardStatisticResponse;
using ui::cardRetriever::CardInfosRetriever;

static constexpr size_t kStatisticsPanel = 4;

static CardOverviewCollectionSceneParameter& DetailParameter() {
  return ui::Parameter<CardOverviewCollectionSceneParameter>();
}

void CardCollectionOverviewUIController::AddLinks() {
  CardOverviewCollection* view = &View();
  system::Get<system::MessageHub>()->Subscribe<ui::collection::card::ReloadOverviewCardCollectionMessage>(
      view, [view](auto&) { view->Reload(); });
  system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->OnSealsAmountChanged.Add(
      view, &CardOverviewCollection::Reload);
  CardInfosRetriever::Instance()->OnRetrieverChange.Add(view, &CardOverviewCollection::Reload);
  view->_itemActions->AddLinks();
}

void CardCollectionOverviewUIController::BuildUi() {
  auto& page = DetailParameter();
  if (!page.RelatedCardInfos || !page.RelatedCardInfos->CardInfos()) return;
  View().Build(page.CardDisplayerInfos, page.RelatedCardInfos);
  RequestLoadCardStatistic();
}

// ---- statistics

static InfoTinyCardIcon GenerateInfoTinyCardIcon(int32_t cardId) {
  return {std::make_shared<ui::popup::BigCard::BigCardInfo>(std::to_string(cardId), false)};
}

static InfoStatisticsCardOverviewCollection StatisticsFrom(const CardStatisticResponse& reply,
                                                           const ui::cardRetriever::CardInfos& card) {
  InfoStatisticsCardOverviewCollection statistics;
  statistics.Missions = {{{reply.NumberOfKills, card.NumberOfKillsForTrophy, reply.HasNumberKillTrophy},
                          {reply.MaximumDamageAtOneTime, card.MaximumDamageAtOneTimeForTrophy,
                           reply.HasMaximumDamageAtOneTimeTrophy},
                          {reply.TotalDamage, card.TotalDamageForTrophy, reply.HasTotalDamageTrophy}}};
  for (int32_t victim : reply.IdCardsMaxWin)
    statistics.MostKilled.push_back(GenerateInfoTinyCardIcon(victim));
  if (!reply.IdsCardMaxLoose.empty()) statistics.Nemesis = GenerateInfoTinyCardIcon(reply.IdsCardMaxLoose[0]);
  return statistics;
}

// The reply goes to the data that it was asked for, whichever card the page shows by then.
void CardCollectionOverviewUIController::RequestLoadCardStatistic() {
  auto related = DetailParameter().RelatedCardInfos;
  auto panel = DetailParameter().CardDisplayerInfos[kStatisticsPanel];
  auto card = related->CardInfos();
  auto request = _playerCardCollectionService->RetrieveStatisticForCardWithId(
      std::stoi(card->IsCardOwned ? card->PlayerCardId : card->CardId));
  auto fail = [panel] {
    engine::LogError("Fail to load card statistic");
    panel->IsUnanswered = true;
    panel->LoadStatistics();
  };
  request->OnFail.Add(this, fail);
  request->OnSuccess.Add(this, [=](const CardStatisticResponse& reply) {
    if (!reply.IsSuccess) return fail();
    related->HasUnlockedMythical = reply.HasUnlockedMythic;
    panel->Statistics = StatisticsFrom(reply, *card);
    panel->LoadStatistics();
  });
}

// ---- the highest level

void CardCollectionOverviewUIController::BuyCard() {
  system::sounds::PlayClick();
  auto card = DetailParameter().RelatedCardInfos->CardInfos();
  ui::AskToBuyLevel3(this, {card->CardId, card->CardName, card->IsCardOwned, "unlockTree"},
                     {this, &CardCollectionOverviewUIController::UpdateDisplay});
}

void CardCollectionOverviewUIController::UpdateDisplay(const std::string& boughtCardId) {
  auto bought = CardInfosRetriever::Instance()->GetCardInfos(boughtCardId);
  if (!bought) return;
  card::overview::GeneratorCardOverviewInfo().FillParameter(*bought);
  BuildUi();
  if (bought->IsCardOwned) ui::ProposeSeal(boughtCardId);
}

void BuildCardDetailScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] =
      ui::AddPage<CardCollectionOverviewUIController>(scene, CardDetailScene(), {});
  view->_frame = frame;
  view->_onBuy = {controller, &CardCollectionOverviewUIController::BuyCard};
  view->AddWidgets(body);
  view->_itemActions = AddItemActions(body);
  view->_itemActions->OnItemsChanged.Add(view, &CardOverviewCollection::Reload);
}

}  // namespace zolvek::controller
