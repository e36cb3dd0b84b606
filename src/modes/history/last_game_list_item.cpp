#include "modes/history/last_game_list_item.hpp"

#include <algorithm>

#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::controller {

using namespace AshvarKradel::Contents::History;
using Item = LastGameListItemServerScenesData;

static pastgamepreview::PastGameFighterInfo FighterOf(const PlayerIdentity& player,
                                                      const PlayerScore& score) {
  return {player.Identifier, 1, player.Pseudo, score.Score, player.AvatarPath};
}

void Item::BuildFromGameRecap(const PlayerGameRecap& recap) {
  WinState = recap.Winner;
  PastGameFighter = {FighterOf(recap.Player, recap.Battle.PlayerScore),
                     FighterOf(recap.Enemy, recap.Battle.EnemyScore)};
  PlayerCards = FillPastGameElementInfoForPlayer(recap.Decks.PlayerDeck, recap.Battle.Rounds);
  EnemyCards = FillPastGameElementInfoForEnemy(recap.Decks.EnemyDeck, recap.Battle.Rounds);
}

// With the rounds' outcomes for the local player. A round whose card the deck doesn't have is left out.
static Item::Cards InOrderOfPlay(Item::Deck deck, const Item::Rounds& rounds,
                                 std::optional<DeckCard> RoundDetail::*side) {
  Item::Cards cards;
  auto add = [&](const DeckCard& card, WinState outcome, bool hasPlayed) {
    cards.push_back({.IdCard = std::to_string(card.Id),
                     .WinState = outcome,
                     .HasPlayed = hasPlayed,
                     .NumberExtraDice = card.ExtraDices,
                     .Seal = card.Seal});
  };
  for (const RoundDetail& round : rounds) {
    auto played = round.*side ? std::ranges::find(deck, (round.*side)->Id, &DeckCard::Id) : deck.end();
    if (played == deck.end()) continue;
    add(*played, round.Winner, true);
    deck.erase(played);
  }
  for (const DeckCard& card : deck) add(card, WinState::DRAW, false);
  return cards;
}

Item::Cards Item::FillPastGameElementInfoForPlayer(Deck deck, const Rounds& rounds) {
  return InOrderOfPlay(std::move(deck), rounds, &RoundDetail::PlayerCard);
}

Item::Cards Item::FillPastGameElementInfoForEnemy(Deck deck, const Rounds& rounds) {
  Cards cards = InOrderOfPlay(std::move(deck), rounds, &RoundDetail::EnemyCard);
  for (auto& card : cards) {
    card.WinState = datas::WinStateExtensions::Invert(card.WinState);
    card.IsNewCard =
        !cardRetriever::CardInfosRetriever::Instance()->DoesPlayerOwnsCardOrLeveledUpCard(card.IdCard);
  }
  return cards;
}

}  // namespace zolvek::ui::controller
