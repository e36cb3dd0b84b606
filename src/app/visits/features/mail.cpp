/*
 * Pictures the mailbox with letters and without. The first visit opens a plain letter, then one
 * with attachments, and claims them to reach the reveal.
 */
#include "app/visits/tour.hpp"

namespace zolvek::app {

// The order matters, since SeeMailbox taps mail 1 for a plain letter and mail 2 for the one with
// attachments. That second letter carries six, each of a different type.
static constexpr const char* kMails = R"({"mails": [
  {"title": "_RECRUIT_MAIL", "text": "_RECRUIT_MAIL_TEXT"},
  {"title": "_MAIL_WELCOME", "text": "_MAIL_WELCOME_TEXT", "attachments": [
    {"type": "currency", "currency": "cash", "quantity": 250}, {"type": "booster", "id_booster": 1, "quantity": 1},
    {"type": "card", "id_card": 141, "quantity": 1}, {"type": "seal", "id_seal": 3, "quantity": 40},
    {"type": "item", "item_id": 3, "quantity": 1}, {"type": "card_extra_dice", "id_card": 101, "quantity": 1}]},
  {"title": "_CLAN_QUEST_MAIL", "text": "_CLAN_QUEST_MAIL_TEXT", "attachments": [
    {"type": "currency", "currency": "cash", "quantity": 150}]}]})";

static void SeeMailbox(Visitor& visitor) {
  visitor.Tap("_HOME_MAIL");
  visitor.Tap("mail 1");
  visitor.Save("mail-letter");
  visitor.Tap("close");
  visitor.Save("mailbox");
  visitor.Tap("mail 2");
  visitor.Save("mail-attachments");
  visitor.Tap("_MAIL_CLAIM");
  visitor.WaitFor("shop/reveal/take");
  visitor.Save("mail-gift");
}

static void SeeEmptyMailbox(Visitor& visitor) {
  visitor.Tap("_HOME_MAIL");
  visitor.Save("mailbox-empty");
}

void VisitMail(Tour& tour) {
  tour.FromHome("mail/letters", SeeMailbox, kMails);
  tour.FromHome("mail/none", SeeEmptyMailbox, R"({"mails": []})");
}

}  // namespace zolvek::app
