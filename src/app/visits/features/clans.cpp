/*
 * Runs scripted visits to the clan pages and saves pictures along the way. VisitClans ties each
 * script to the player state it needs, given as JSON, and a script then finds its way by tapping
 * labels, text keys or visible words. Script and state therefore belong together: a name that is
 * tapped or waited for has to be in what the server sends for that state.
 */
#include "app/visits/tour.hpp"

namespace zolvek::app {

static void SeeSearch(Visitor& visitor) {
  visitor.Tap("clan tab");
  visitor.Tap("criteria");
  visitor.Tap("joinable");
  visitor.WaitFor("Garde de Vorn");
  visitor.Save("clan-search");
  visitor.Tap("origin");
  visitor.Save("clan-origins");
  // Leaves the origins first, since the next tap aims at a clan in the search list.
  visitor.PressBackKey();

  visitor.Tap("Les Veilleurs");
  visitor.WaitFor("_CLAN_JOIN");
  visitor.Save("clan-of-strangers");
  visitor.Tap("_CLAN_JOIN");
  visitor.Save("clan-join-request");
  visitor.PressBackKey();
  visitor.Tap("back");
  visitor.Tap("_CLAN_CREATE");
  visitor.Save("clan-creation");
}

static void SeeOwnClan(Visitor& visitor) {
  visitor.Tap("clan tab");
  visitor.Save("clan-own");
  visitor.Tap("Églantine");
  visitor.Save("clan-member");
  visitor.PressBackKey();
  visitor.Tap("_CLAN_EDIT");
  visitor.Save("clan-edit");
  visitor.PressBackKey();
  visitor.Tap("_HOME_RANKING");
  visitor.WaitFor("Garde de Vorn");
  visitor.Save("clan-ranking");
}

static void SeeLongTexts(Visitor& visitor) {
  visitor.Tap("clan tab");
  visitor.Tap("_CLAN_CHAT");
  visitor.Save("clan-chat-long-texts");
}

static void SeeChat(Visitor& visitor) {
  visitor.Tap("clan tab");
  visitor.Tap("_CLAN_CHAT");
  visitor.TellServer("state", R"({"clan_applicants": [105]})");
  visitor.Tap("accept");
  visitor.Tap("_BTN_OK");
  visitor.WaitFor("Maëlys");
  // At the tap on accept, 105 was the one applicant sent by this script. Applicant 110 and the
  // challenger come afterwards, so the tap had no second request to hit.
  visitor.TellServer("state", R"({"clan_applicants": [110], "clan_challenger": 103})");
  visitor.Write("_CLAN_WRITE_HINT", "Bienvenue !");
  visitor.Tap("send");
  visitor.Save("clan-chat");
  visitor.Tap("challenge");
  visitor.Save("clan-challenge");
}

// One row for each less common case: a request already rejected, with the member who did it and a
// message; one still waiting, with an empty message; an invitation; an unsigned text; and a 1 to 3
// score between 104 and 106.
static constexpr const char* kRareRows = R"({"clan": "Loups", "clan_chat": [
  {"from": 105, "kind": "MessageTeamRequest",
   "says": {"team_request_id": 90, "state": "rejected", "actor_member_name": "Inès", "message": "Une place ?"}},
  {"from": 110, "kind": "MessageTeamRequest", "says": {"team_request_id": 0, "state": "waiting", "message": ""}},
  {"from": 104, "kind": "MessageTeamInvitation", "says": {"team_invitation_id": 1}},
  {"from": 106, "text": "Devinez qui c’est", "unsigned": true},
  {"from": 104, "against": 106, "score": [1, 3]}]})";

static void SeeRareRows(Visitor& visitor) {
  visitor.Tap("clan tab");
  visitor.Tap("_CLAN_CHAT");
  visitor.Tap("challenge");
  visitor.Tap("_CLAN_SEND");
  // This label stands for a challenge that has been sent, so waiting for it keeps the picture from
  // being taken too early.
  visitor.WaitFor("cancel challenge");
  visitor.Save("clan-chat-rare-rows");
}

void VisitClans(Tour& tour) {
  tour.FromHome("clans/search", SeeSearch);
  tour.FromHome("clans/own", SeeOwnClan,
                R"({"points": 1200, "clan": "Les Dés Pipés", "clan_role": "leader"})");
  tour.FromHome("clans/chat", SeeChat, R"({"clan": "Les Dés Pipés", "clan_role": "officer"})");
  // These rows strain the layout: a long paragraph, a single word with no place to break, and a
  // text with angle and square brackets that could be taken for markup.
  tour.FromHome("clans/long-texts", SeeLongTexts, R"({"clan": "Les Veilleurs", "clan_chat": [
      {"from": 104, "against": 106, "score": [2, 2]},
      {"from": 107, "text": "Quelqu’un sait si le sceau de rage vaut ses fragments ? Je l’ai mis sur ma meilleure carte, et depuis je perds tout. Ou alors ce sont mes dés, mais je refuse d’y croire."},
      {"from": 109, "text": "Ouiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiiii"},
      {"from": 109, "text": "<b>Surtout</b> avec un dé [rouge]"}]})");
  tour.FromHome("clans/rare-rows", SeeRareRows, kRareRows);
}

}  // namespace zolvek::app
