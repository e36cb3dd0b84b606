/*
 * Gathers constants for addresses, picture folders, game modes, match phases, decks and dice. They
 * are fixed at compile time, so a program sees a changed value only once it is built again.
 */
#pragma once

// Names and numbers that clients and servers agree on.
struct Global {
  static constexpr const char* URLROOT = "http://127.0.0.1:8085/";
  // This name and the next repeat URLROOT, so a change there moves all three.
  static constexpr const char* URLROOTPROD = URLROOT;
  static constexpr const char* URLROOTPROD_OLD = URLROOT;

  static constexpr const char* IMAGE_TYPE_SHIBI = "LD/shibi";
  static constexpr const char* IMAGE_TYPE_CARD_CAPACITES = "cards/capacites";
  static constexpr const char* IMAGE_TYPE_CARDS = "LD/cards";
  static constexpr const char* IMAGE_TYPE_CARDS_NORMALS = "LD/big_normals";

  static constexpr const char* GAMEMODE_DEFI = "defi";
  static constexpr const char* GAMEMODE_TRAINING = "training";
  // The text differs from the constant's name: ranked matches go by "pve".
  static constexpr const char* GAMEMODE_RANKED = "pve";
  static constexpr const char* GAMEMODE_SURVIVAL = "survival";
  static constexpr const char* GAMEMODE_TRAINING_MIRROR = "trainingMirror";
  static constexpr const char* GAMEMODE_TRAINING_HISTORY = "trainingHistory";
  static constexpr const char* GAMEMODE_TRAINING_TUTORIAL = "trainingTutorial";

  static constexpr int MATCHPHASE_IDLE = 0, MATCHPHASE_IDLE_ROUND_START = 1, MATCHPHASE_IDLE_FIGHT_START = 2;
  static constexpr int NB_CARD_PER_VALID_DECK = 5;
  // Indexes run from 0, "[ROUGE]", to 3, "[NOIR]"; a tag inserted between them shifts those after
  // it.
  static constexpr const char* DICETAGS[] = {"[ROUGE]", "[BLEU]", "[JAUNE]", "[NOIR]"};
};
