#pragma once
#include <string>

// What a fight server says, written by hand. The local player is user 7, the opponent user 8.

inline std::string SampleCard(int id, int listing = 101) {
  return R"({"id":)" + std::to_string(id) + R"(,"id_listing":)" + std::to_string(listing) + R"(,
    "type_cadre":5,"damage":3,"has_played":false,"gloire":0,"forceMutliply":1,"rewardAdd":0,"force_init":4,
    "ownerID":1001,"niveau":2,"version":1,"gloire_init":0,"id_nom":3012,"user_id":7,"grade":0,"force":6,
    "nb_dice_bonus":1,"activated":true,"alterations":{"2":2},"items":[],
    "capacites":[{"nb":1,"valeur":5,"activation":[0,0,1],
                  "script_effet":{"id":15,"id_nom":"401","id_description":"402","value":5}}],
    "sponsors":{"id":1,"slug":"g","id_nom":"105","version":"1"},
    "classe":{"id":12,"slug":"c","id_nom":"106","version":"1"},
    "race":{"id":24,"slug":"r","id_nom":"107","version":"1"}})";
}

inline std::string SampleLaunch() {
  return R"({"_cmd":"mactchLaunch","userID_1":8,"user_id":7,"opp_id":8,"userPID":1001,"oppPID":1002,
    "user_pseudo":"Ana","opp_pseudo":"Bob","user_ligue":15,"opp_ligue":14,"user_ligue_position":3,
    "opp_ligue_position":4,"user_score":0,"opp_score":0,"user_mode_fight":0,"opp_mode_fight":1,"timer":30,
    "stack_try":2,"training_ia":false,"dice_saver_mode":false,"user_bench":[)" +
         SampleCard(501) + "," + SampleCard(502) + R"(],"opp_bench":[)" + SampleCard(601) + "," +
         SampleCard(602) + "]}";
}

inline std::string SampleResult() {
  return R"({"id":1,"time":1000,"value":1,"gains":{"cash":15,"xp":10,"new_level":2},"deckUser":[)" +
         SampleCard(501) + R"(],"deckOpp":[)" + SampleCard(601, 101) + "," + SampleCard(602, 293) + "," +
         SampleCard(603, 102) + "]}";
}
