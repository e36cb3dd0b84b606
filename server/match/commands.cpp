#include "networking/realtime/rq_rp.hpp"
#include "server/match/lobby.hpp"
#include "server/match/match.hpp"
#include "server/realtime/fight_server.hpp"

namespace server {

// A search that is refused ends like one that was cancelled.
static void StartSearch(FightCall& call) {
  auto search = Search::Read(call.world, call.guest.id, call.arguments);
  if (!search) return call.AnswerText(RQ_RP::RP_ANNULATION_OK);
  call.guest.player = search->seat.player;
  Lobby::Of(call.world).Enter(call.world, *search);
}

static void StopSearch(FightCall& call) {
  if (!Lobby::Of(call.world).Cancel(call.world, call.guest.id)) return;
  call.AnswerText(RQ_RP::RP_ANNULATION_OK);
}

static void AskReferee(FightCall& call, referee::Command command) {
  const Lobby::Place* place = Lobby::Of(call.world).PlaceOf(call.guest.id);
  if (!place) return;
  command.side = place->side;
  place->table->Apply(command);
}

static void PlayCard(FightCall& call) {
  if (auto place = WholeNumber(call.arguments[size_t(0)]))
    AskReferee(call, {.kind = referee::Command::Kind::PlayCard, .card = size_t(*place)});
}

static void PlayDice(FightCall& call) {
  referee::Command command{referee::Command::Kind::KeepDice};
  for (size_t i = 0; i < call.arguments.Size(); ++i)
    command.rolled.push_back(WholeNumber(call.arguments[i]) == 0);
  AskReferee(call, command);
}

static void ValidateDice(FightCall& call) {
  AskReferee(call, {referee::Command::Kind::KeepDice});
}

// Only one that the player owns.
static void SendEmote(FightCall& call) {
  const Lobby::Place* place = Lobby::Of(call.world).PlaceOf(call.guest.id);
  auto emote = WholeNumber(call.arguments[size_t(0)]);
  if (!place || !emote) return;
  const ValueTable& sender = *call.world.players.OfId(place->table->SeatAt(place->side).player);
  if (!sender["emotes"][std::to_string(*emote)].IsNone()) place->table->RelayEmote(place->side, *emote);
}

void AddMatchCommands(Features& features) {
  features.fightCommands.Add(RQ_RP::RQ_LOBBY_NEW_LOGIN, StartSearch);
  features.fightCommands.Add(RQ_RP::RQ_ANNULER, StopSearch);
  features.fightCommands.Add(RQ_RP::RQ_PLAY_CARD, PlayCard);
  features.fightCommands.Add(RQ_RP::RQ_PLAY_DICE, PlayDice);
  features.fightCommands.Add(RQ_RP::RQ_VALID_DICE, ValidateDice);
  features.fightCommands.Add(RQ_RP::RQ_SEND_EMOTE, SendEmote);
  features.fightLeft.push_back([](World& world, Guest& guest) { Lobby::Of(world).Leave(world, guest.id); });
}

}  // namespace server
