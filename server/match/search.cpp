#include "server/match/search.hpp"

#include <algorithm>
#include <sstream>

#include "engine/base/number_text.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/match/rigging.hpp"
#include "server/modes/leagues/standing.hpp"
#include "server/modes/survival/run.hpp"
#include "server/tutorial/tutorial.hpp"
#include "server/world/challenges.hpp"

namespace server {

static constexpr size_t kFirstExtra = 3;  // among the arguments
static constexpr double kWaitForAnybody = 3, kWaitForTheChallenged = 120, kLongestReflection = 10;  // seconds
static constexpr int32_t kLeaguesWithEasyOnes = 6, kLeaguesPerGearedCard = 3, kWinsWithEasyOnes = 30,
                         kWinsPerGearedCard = 6, kGearedInTraining = 2;

std::optional<int32_t> WholeNumber(const Value& argument) {
  return engine::ParseInt(engine::TextForm(argument));
}

static std::vector<std::string> PiecesOf(const Value& argument, char separator) {
  std::vector<std::string> pieces;
  std::istringstream text(engine::TextForm(argument));
  for (std::string piece; std::getline(text, piece, separator);) pieces.push_back(piece);
  return pieces;
}

// ---- what each mode needs; false when it isn't there

// "card_selection_timer=-1;dice_selection_timer=-1;ai_card_selection_reflection_time=3"
static bool ReadTutorial(Search& search, const Value& settings) {
  search.terms.firstAttacker = 0;
  for (const std::string& setting : PiecesOf(settings, ';')) {
    std::string name = setting.substr(0, setting.find('='));
    auto seconds = engine::ParseInt(setting.substr(setting.find('=') + 1));
    if (!seconds) continue;
    if (name == "card_selection_timer") search.terms.areCardsTimed = *seconds != -1;
    if (name == "dice_selection_timer") search.terms.areDiceTimed = *seconds != -1;
    if (name == "ai_card_selection_reflection_time")
      search.terms.reflection = std::clamp(double(*seconds), 0.0, kLongestReflection);
  }
  return true;
}

static bool ReadReplay(World& world, Search& search, const Value& player, const Value& cards) {
  search.playerToCopy = WholeNumber(player).value_or(0);
  for (const std::string& card : PiecesOf(cards, ','))
    search.deckToCopy.push_back({engine::ParseInt(card).value_or(0)});
  return CanFight(world, search.deckToCopy);
}

static bool ReadChallenge(World& world, Search& search, const Value& id) {
  search.terms.challengeId = WholeNumber(id).value_or(0);
  const Challenge* challenge = FindChallenge(world, search.terms.challengeId);
  return challenge && (challenge->from == search.seat.player || challenge->to == search.seat.player);
}

static bool ReadSurvival(World& world, Search& search, ValueTable& player) {
  SurvivalRun run = RunOf(world, player);
  search.seat.deck = BareDeck(run.cards);
  search.survivalWins = run.wins;
  return run.CanFight();
}

static bool ReadMode(World& world, Search& search, ValueTable& player, const Value& arguments) {
  const std::string& mode = search.terms.mode;
  const Value& extra = arguments[kFirstExtra];
  if (mode == "survival") return ReadSurvival(world, search, player);
  if (mode == "defi") return ReadChallenge(world, search, extra);
  if (mode == "trainingHistory") return ReadReplay(world, search, extra, arguments[kFirstExtra + 1]);
  if (mode == "trainingTutorial") {
    search.seat.isTaught = HasYetToReach(world, player, "first_game");
    return ReadTutorial(search, extra);
  }
  return mode == "pve" || mode == "training" || mode == "trainingMirror";
}

std::optional<Search> Search::Read(World& world, int guest, const Value& arguments) {
  ValueTable* player = world.players.Find("token", engine::TextForm(arguments[size_t(0)]));
  if (!player) return {};
  Search search{{guest, IdOf(*player), NameOf(*player), OwnDeck(*player)}, {engine::TextForm(arguments[1])}};
  if (!ReadMode(world, search, *player, arguments) || !CanFight(world, search.seat.deck)) return {};
  return search;
}

// ---- opponents

bool Search::Suits(const Search& other) const {
  return !terms.IsTraining() && terms.mode == other.terms.mode &&
         terms.challengeId == other.terms.challengeId;
}

static const ValueTable* ChallengedResident(World& world, const Search& search) {
  const Challenge* challenge = FindChallenge(world, search.terms.challengeId);
  const ValueTable* other = challenge ? world.players.OfId(challenge->Other(search.seat.player)) : nullptr;
  return other && IsResident(*other) ? other : nullptr;
}

double Search::SecondsToWait(World& world) const {
  if (!terms.challengeId)
    return terms.IsTraining() ? 0 : RiggedSearchSeconds(world).value_or(kWaitForAnybody);
  const ValueTable* resident = ChallengedResident(world, *this);
  return resident ? ResidentDelay(*resident) : kWaitForTheChallenged;
}

// Of level 1 in the lowest league and of level 3 in the highest; between them one card after the other rises.
static Deck LevelsOfLeague(const World& world, int32_t climbed) {
  int32_t cards = int32_t(kCardsInADeck), highest = int32_t(world.data["leagues"].Size()) - 1;
  int32_t rises = climbed * cards * (kLevels - 1) / highest;
  Deck deck;
  for (int32_t i = cards - 1; i >= 0; --i) deck.push_back({CardId(0, 1 + (rises + i) / cards)});
  return deck;
}

// The lower the league, the more of its computers are easy; in the lowest all are.
static bool IsEasyInLeague(int32_t climbed, referee::Chance& chance) {
  return climbed == 0 || chance.Below(kLeaguesWithEasyOnes) >= climbed;
}

// As players can: only cards of the highest level wear gear, and they come first.
static void GearHighestCards(const World& world, Deck& deck, int32_t cards, referee::Chance& chance) {
  auto highest = std::ranges::count(deck, kLevels, [](auto& card) { return LevelOfCard(card.cardId); });
  Gear(world, deck, std::min(cards, int32_t(highest)), chance);
}

// The computer has no account to be found by, so its old name is looked up by the deck that it played.
static std::optional<std::string> PastOpponentWith(const ValueTable& player, const Deck& deck) {
  auto idOf = [](const Value& card) { return card["id_carte"].AsInt(); };
  for (const Value& game : player["history"].AsList())
    if (std::ranges::is_permutation(game["j2CardsDetails"].AsList(), deck, {}, idOf, &DeckCard::cardId))
      return game["pseudo2"].AsText();
  return {};
}

std::optional<Seat> Search::ComputerSeat(World& world, referee::Chance& chance) const {
  if (terms.challengeId) {
    const ValueTable* resident = ChallengedResident(world, *this);
    if (!resident) return {};
    return Seat{0, IdOf(*resident), NameOf(*resident), OwnDeck(*resident)};
  }
  int32_t climbed = int32_t(world.data["leagues"].Size()) - LeagueOf(world, *world.players.OfId(seat.player));
  bool followsLeague = terms.mode == "pve" || terms.mode == "training";
  const Value& names = world.data["computer_names"];
  Seat computer{0, 0, names[size_t(chance.Below(names.Size()))].AsText(),
                RandomDeck(world, followsLeague ? LevelsOfLeague(world, climbed) : seat.deck, chance)};
  if (terms.mode == "pve") {
    computer.isEasy = IsEasyInLeague(climbed, chance);
    GearHighestCards(world, computer.deck, climbed / kLeaguesPerGearedCard, chance);
  } else if (terms.mode == "survival") {
    computer.isEasy = chance.Below(kWinsWithEasyOnes) >= survivalWins;
    Gear(world, computer.deck, survivalWins / kWinsPerGearedCard, chance);
  } else if (terms.mode == "trainingMirror") {
    computer.deck = seat.deck;
  } else if (terms.mode == "trainingHistory") {
    computer.deck = deckToCopy;
    if (const ValueTable* copied = world.players.OfId(playerToCopy))
      computer.name = NameOf(*copied);
    else if (auto name = PastOpponentWith(*world.players.OfId(seat.player), deckToCopy))
      computer.name = *name;
  } else {
    computer.isEasy = true;
    if (seat.isTaught) computer.deck = DeckOfFirstOpponent(world);
    if (terms.mode == "training") GearHighestCards(world, computer.deck, kGearedInTraining, chance);
  }
  return computer;
}

}  // namespace server
