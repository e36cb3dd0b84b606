/*
 * Holds the words exchanged with the real-time servers as compile-time strings, so that the code
 * which sends and the code which listens share one spelling. RQ_RP derives from VqCommands, so
 * both sets can be reached through the one class. A constant can be renamed inside the program,
 * but its text has to stay as the server knows it. Each is a plain const char*: using == on two of
 * them compares addresses, so one side has to be a std::string or std::string_view.
 */
#pragma once
#include "engine/object/component.hpp"

// What both real-time links know besides the game: the servers' own extension.
struct VqCommands {
  // String literals live as long as the program, so these can be keys of a map of string_view, as
  // in NoticeMethods, without being copied.
  static constexpr const char* RQ_VQ_RECLAIM_MSG = "vqAdvReclaimMsg";
  static constexpr const char* RQ_VQ_CLEANUP = "vqAdvCleanup";
  static constexpr const char* RP_VQ_INIT_ADV_EXT = "vqInitAdvancedExtension";
  static constexpr const char* RP_VQ_STOP_ADV_EXT = "vqStopAdvancedExtension";
  static constexpr const char* RP_VQ_USER_VARS = "userVars";
  static constexpr const char* RP_VQ_USER_COUNT = "userCount";
  static constexpr const char* RP_VQ_BLUEBOXED = "blueBoxed";
  static constexpr const char* RP_VQ_ROOM_DESTROYED = "roomDestroyed";
  static constexpr const char* MESSAGE_ID_KEY = "vqAdvMsgId";
  // Success and failure differ only in two swapped letters, logOK and logKO, so a slip here turns
  // one outcome into the other.
  static constexpr const char* RP_VQ_SUCCESS_LOGIN = "logOK";
  static constexpr const char* RP_VQ_ERROR_LOGIN = "logKO";
};

// The words of the fight server: RQ_ for what it is asked, RP_ for what it says. Their letters count, with
// their slips.
class RQ_RP : public engine::Component, public VqCommands {
 public:
  // The game's zone is the beginning of the lobby's, so compare whole names: a test for the prefix
  // AshvarBattle would take the lobby for a game.
  static constexpr const char* ZONE_LOBBY = "AshvarBattleLobby";
  static constexpr const char* ZONE_GAME = "AshvarBattle";

  // Each of these three names begins with the one before it, so they too have to be compared
  // whole.
  static constexpr const char* MOD_NAME_GAME = "GameLogic";
  static constexpr const char* MOD_NAME_GAME_PVE = "GameLogicPve";
  static constexpr const char* MOD_NAME_GAME_PVE_PVE = "GameLogicPvePve";

  static constexpr const char* RP_RECONNECTION_ERROR = "reconnectionError";
  static constexpr const char* RP_RECONNECTION_USER = "reconnectionUser";
  static constexpr const char* RP_WAIT_PLAYER = "waitPlayer";
  // The additional c in mactchMaking and mactchLaunch belongs to the server's words. With it
  // corrected, these commands would no longer be recognized.
  static constexpr const char* RP_MATCH_MAKING = "mactchMaking";
  static constexpr const char* RP_MATCH_LAUNCH = "mactchLaunch";
  static constexpr const char* RP_ANNULATION_OK = "annulationOK";
  static constexpr const char* RP_ROOM_VARS = "roomVars";
  static constexpr const char* RP_NO_DEFY = "noDefy";
  static constexpr const char* RP_NO_REASON = "noReason";
  // choiceCard is also the beginning of choiceCardDef, two separate commands that only a full
  // comparison keeps apart.
  static constexpr const char* RP_CHOICE_CARD = "choiceCard";
  static constexpr const char* RP_CHOICE_CARD_DEF = "choiceCardDef";
  static constexpr const char* RP_DICE_RESULT = "diceResult";
  static constexpr const char* RP_END_ROUND = "endRound";
  static constexpr const char* RP_START_ROUND = "startRound";
  static constexpr const char* RP_DISPLAY_CARD_FIGHT = "displayCardFight";
  static constexpr const char* RP_PLAY_ANIM = "playAnim";
  static constexpr const char* RP_START_TIMER = "startTimer";
  static constexpr const char* RP_END_TIMER = "endTimer";
  static constexpr const char* RP_LEAVE = "leave";
  static constexpr const char* RP_RECEIVE_EMOTE = "receiveEmote";
  static constexpr const char* RP_BAD_DECK_FORMAT = "badDeckFormat";

  static constexpr const char* RQ_LOBBY_NEW_LOGIN = "lobby";
  static constexpr const char* RQ_LOBBY_RECONNECT = "lobbyReconnect";
  static constexpr const char* RQ_PVE = "PVE";
  // The text can't be derived from the constant's name, nor a reply from its request:
  // annulerPartie is what is asked, annulationOK what is said.
  static constexpr const char* RQ_ANNULER = "annulerPartie";
  static constexpr const char* RQ_SPECTATE = "spectatePartie";
  static constexpr const char* RQ_ROOM_VARS = "getRoomVars";
  static constexpr const char* RQ_WAIT_PVP = "waitPVP";
  static constexpr const char* RQ_PLAY_CARD = "playCard";
  static constexpr const char* RQ_PLAY_DICE = "playDice";
  static constexpr const char* RQ_VALID_DICE = "validDice";
  static constexpr const char* RQ_NEXT_ROUND = "nextRound";
  static constexpr const char* RQ_SEND_EMOTE = "sendEmote";

  // Upper and lower case follow no common pattern: PvePve and Spectate stand beside defi and
  // survival, and RQ_PVE is all capitals. Use the constants and don't convert the case.
  static constexpr const char* MODE_PVEPVE = "PvePve";
  static constexpr const char* MODE_SPECTATE = "Spectate";
  static constexpr const char* MODE_DEFI = "defi";
  static constexpr const char* MODE_SURVIVAL = "survival";
  static constexpr const char* MODE_TRAINING = "training";
};
