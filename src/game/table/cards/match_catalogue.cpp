/*
 * Turns the cards of a running match into catalogue rows holding their current strength, skills
 * and alterations. Update can be called repeatedly: the first call replaces the catalogue's rows,
 * later calls add to them. Before replacing, it notes the basic attack each card had there, and
 * writes that value into its row on every update.
 */
#include "game/table/cards/match_catalogue.hpp"

#include "contracts/match/game.hpp"
#include "data/texts/text_service.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::fight {

using namespace cardRetriever;
using AshvarKradel::Game::GameCard;

static std::string TextWithNumber(int32_t number) {
  return system::Get<AshvarKradel::Texts::ITextService>()->GetText(number, std::to_string(number));
}

static card::SkillContentInfo SkillOf(const AshvarKradel::Game::GameCardCapacity& skill) {
  return {.IsShown = true,
          .Dices = EncodeDices(skill.Activation),
          .Value = skill.Effect.Value,
          .DicesType = EncodeDicesType(skill.Activation),
          .LittleDescription = TextWithNumber(skill.Effect.NameId),
          .BigDescription = TextWithNumber(skill.Effect.DescriptionId)};
}

static CardRow RowOfMatchCard(const GameCard& card) {
  auto row = std::make_shared<CardInfos>();
  // The basic attacks are kept by this id, so two cards with the same IdListing share one value,
  // while PlayerCardId keeps them apart.
  row->CardId = std::to_string(card.IdListing);
  row->PlayerCardId = std::to_string(card.Id);
  row->CardName = TextWithNumber(card.NameId);
  row->Level = card.Level;
  row->Version = card.Version;
  row->SealState = AshvarKradel::SealState(card.SealType);
  row->AmountAttack = card.Strength;
  row->BasicAmountAttack = card.InitialStrength;
  row->IsCardInDeck = row->IsCardOwned = true;
  row->NumberOfExtraDice = card.ExtraDices;
  row->Items = card.Items;
  row->Agregats = {{AgregatType::RACE, card.Race.Id},
                   {AgregatType::CLASS, card.Class.Id},
                   {AgregatType::GUILD, card.Guild.Id}};
  for (auto& skill : card.Capacities) row->Skills.push_back(SkillOf(skill));
  // An effect the retriever doesn't know gets no entry in the row.
  for (auto [effect, amount] : card.Alterations)
    if (auto known = buffRetriever::BuffInfoRetriever::Instance()->GetAlteration(effect, amount))
      row->Alterations[effect] = {.Id = effect,
                                  .Value = amount,
                                  .LittleDescription = known->LittleDescription,
                                  .BigDescription = known->BigDescription,
                                  .NegativeValusIsBonus = known->NegativeValusIsBonus,
                                  .Slug = known->Slug};
  return row;
}

void MatchCatalogue::Update(const AshvarKradel::Game::Game& game) {
  CardInfosRetriever& catalogue = *CardInfosRetriever::Instance();
  // The flag is set even if the catalogue is empty. No basic attacks are noted then or later, and
  // the rows keep InitialStrength.
  bool isFirst = !std::exchange(_hasReplacedTheMenus, true);
  // The tutorial's first match begins before any menu.
  bool replacesTheMenus = isFirst && !catalogue.CardInfos().empty();
  CardRows rows;
  for (auto& [id, card] : game.CardsByPlayerCardId) {
    // The reference is to the row behind the shared pointer, so it stays valid when the vector
    // grows.
    CardInfos& row = *rows.emplace_back(RowOfMatchCard(*card));
    if (CardRow ofMenu = replacesTheMenus ? catalogue.GetCardInfos(row.CardId) : nullptr)
      _basicAttacks[row.CardId] = ofMenu->BasicAmountAttack;
    else if (replacesTheMenus)
      engine::LogWarning("Card with id " + row.CardId + " doesn't hasn't been found for default values");
    // If the menu had 4 and the match says 5, the row gets 4, now and on later updates. A card
    // without a noted value keeps the match's own.
    if (_basicAttacks.contains(row.CardId)) row.BasicAmountAttack = _basicAttacks[row.CardId];
  }
  // Comes after the loop, which still reads the old rows that this call replaces.
  if (isFirst)
    catalogue.SetCardInfos(std::move(rows));
  else
    catalogue.AddCardInfos(rows);
}

}  // namespace zolvek::ui::fight
