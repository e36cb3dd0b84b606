/*
 * Builds three pages that show the look's parts with sample content, and registers them under
 * their scene names. A page starts with the felt and its title, then gets its parts at fixed
 * places on a canvas 1080 wide. Parts made of objects are set up through what their makers return,
 * while dice and cards are painted by functions handed to a Surface, in that surface's own
 * coordinates. No place is worked out from another group's, so moving one group means checking its
 * neighbours by hand.
 */
#include "skin/kit_pages.hpp"

#include "engine/render/painter.hpp"

#include "engine/object/scene.hpp"
#include "engine/ui/pointer_event.hpp"
#include "skin/avatar.hpp"
#include "skin/badge.hpp"
#include "skin/card_parts.hpp"
#include "skin/dice.hpp"
#include "skin/field.hpp"
#include "skin/icon.hpp"
#include "skin/palette.hpp"
#include "skin/popup.hpp"
#include "skin/tabs.hpp"

namespace skin {

using engine::SceneObject;
using engine::State;

static SceneObject* AddPage(engine::SceneBuilder& scene, const Words& title) {
  SceneObject* page = engine::Group(scene.Add("page"));
  Surface(page, {}, look::FeltPage);
  TitleBar(page, title);
  return page;
}

// Takes the middle of the text, not its corner: 305 gives a box from 165 to 445. The box is 280
// wide whatever the word, so neighbouring boxes may overlap while short centred words do not.
static void Caption(Parent page, float middle, float y, const char* words) {
  Label(page, {middle - 140, y - 20, 280, 40}, type::Caption, {"", words}, Align::Center);
}

static void Buttons(Parent page) {
  static constexpr Words kWords[] = {
      {"", "Valider"}, {"", "Acheter"}, {"", "Changer"}, {"", "Non"}, {"", "Supprimer"}};
  static constexpr const char* kTones[] = {"Vert", "Laiton", "Feutre", "Papier", "Rouge"};
  static constexpr Kind kKinds[] = {Kind::Green, Kind::Brass, Kind::Felt, Kind::Paper, Kind::Red};
  Caption(page, 305, 196, "normal");
  Caption(page, 600, 196, "pressé");
  Caption(page, 895, 196, "inactif");
  for (int tone = 0; tone < 5; ++tone) {
    // Rows are 112 apart for buttons 92 high; the last one, at 674, ends at 766, above the round
    // buttons at 808.
    float y = 226 + float(tone) * 112;
    Label(page, {44, y + 24, 120, 40}, type::Caption, {"", kTones[tone]});
    // Columns start at 170, 465 and 760; with a width of 270 their middles are 305, 600 and 895,
    // where the captions above stand.
    for (int state = 0; state < 3; ++state) {
      PushButton button =
          MakeButton(page, {170 + float(state) * 295, y, 270, 92}, kKinds[tone], kWords[tone]);
      // Only a press is sent, with no release after it, to show the held state.
      if (state == 1) button->OnPress({});
      if (state == 2) button->SetInteractable(false);
    }
  }
}

namespace {
// Puts the focus in a field on the first frame instead of during the build, so that the page shows
// a field being edited. The field must be set before that frame.
struct Writer : engine::Component {
  engine::Ref<engine::InputField> field;
  void OnFirstFrame() override { field->Focus(); }
};
}  // namespace

static void Controls(Parent page) {
  AddBadge(MakeRoundButton(page, {44, 808, 120, 120}, symbol::Mail).button, 5);
  MakeRoundButton(page, {190, 808, 120, 120}, symbol::Settings)->OnPress({});
  MakeRoundButton(page, {336, 808, 120, 120}, symbol::Info);
  MakeChip(page, {490, 832, 186, 72}, {"", "Filtres"}, false, symbol::Search);
  MakeChip(page, {692, 832, 222, 72}, {"", "Niveau 3"}, true);
  MakeChip(page, {930, 832, 118, 72}, {"", "EX"});
  Tabs* tabs = MakeTabs(page, {32, 958, 1016, 88}, {{"", "Ligue"}, {"", "Amis"}, {"", "Monde"}}, 1);
  engine::Make<Badge>(tabs->Tab(2), {290, -8, 42, 42})->SetCount(1);
  TextField written = MakeTextField(page, {32, 1076, 500}, {"", "Votre pseudo"});
  written->SetText("Corvin");
  // The function captures written by reference, so it has to run before Controls returns.
  page.object->AddWith<Writer>([&](Writer& writer) { writer.field = written.input; });
  MakeTextField(page, {548, 1076, 500}, {"", "Votre pseudo"});
}

static void Values(Parent page) {
  const std::pair<Gauge::Tone, float> gauges[] = {
      {Gauge::Tone::Sky, 0.64f}, {Gauge::Tone::Green, 0.8f}, {Gauge::Tone::Brass, 0.3f}};
  float y = 1214;
  for (auto [tone, amount] : gauges) {
    auto* gauge = engine::Make<Gauge>(page, {32, y, 330, 36});
    gauge->SetTone(tone);
    gauge->SetAmount(amount);
    y += 52;
  }
  // The three pills are 16 apart and end at 1048, the right edge of the tabs and the tray.
  CurrencyPill keys = MakeCurrencyPill(page, {390, 1206, 196}, symbol::Key);
  keys.amount->SetText("4/5");
  keys.countdown->SetText("12:40");
  MakeCurrencyPill(page, {602, 1206, 216}, symbol::Coin).amount->SetText("12 450");
  MakeCurrencyPill(page, {834, 1206, 214}, symbol::Vorn).amount->SetText("380");
  engine::Make<Spinner>(page, {430, 1312, 80, 80});
  MakeToast(page, {548, 1312, 500}, true, {"", "Deck enregistré"});
}

static void DrawDice(engine::Painter& painter, engine::Rect, State) {
  using dice::Face;
  using dice::Mark;
  const std::pair<Face, Mark> all[] = {{Face::Red, Mark::None},     {Face::Blue, Mark::None},
                                       {Face::Yellow, Mark::None},  {Face::Black, Mark::None},
                                       {Face::Rolling, Mark::None}, {Face::Blue, Mark::Kept},
                                       {Face::Yellow, Mark::Locked}};
  // Seven dice, 142.6 apart, run from 80 to 935.6, about 80 from either end of a tray 1016 wide.
  // The captions in Dice repeat both numbers and the order, so change them together.
  float x = 80;
  for (auto [face, mark] : all) {
    dice::Draw(painter, {x, 86}, 112, face, mark);
    x += 142.6f;
  }
}

static void Dice(Parent page) {
  Shape* tray = Surface(page, {32, 1440, 1016, 208}, look::DiceTray);
  Surface(tray, {}, DrawDice);
  float x = 80;
  for (const char* name : {"rouge", "bleu", "jaune", "noir", "roule", "gardé", "verrouillé"}) {
    Caption(tray, x, 178, name);
    x += 142.6f;
  }
}

void BuildBlocksPage(engine::SceneBuilder& scene) {
  SceneObject* page = AddPage(scene, {"", "Éléments"});
  Buttons(page);
  Controls(page);
  Values(page);
  Dice(page);
  SceneObject* list = engine::Group(page, {32, 1672, 1016, 146});
  PersonRow row = MakePersonRow(list, {"", "Défier"});
  row.avatar->SetPlayer(11);
  row.name->SetText("Alwen");
  row.second->SetText("Niveau 31 · en ligne");
  // The two bubbles stand at opposite sides, one from 32 and the other up to 1048, and show both
  // squared corners.
  Label(Surface(page, {32, 1836, 470, 72}, look::OtherBubble), {30, 0, 0, 0},
        {engine::Font::Medium, 34, palette::kInk}, {"", "Bien joué, à demain !"});
  Label(Surface(page, {618, 1836, 430, 72}, look::OwnBubble), {30, 0, 0, 0}, type::Chat,
        {"", "Merci, belle partie"});
}

// ---- cards

static void DrawSeals(engine::Painter& painter, engine::Rect, State) {
  // Eleven cards, as -1 counts too: six in the first row and five in the second, which starts 84
  // further right, half a step, to stay centred.
  for (int seal = -1; seal <= 9; ++seal) {
    int place = seal + 1, row = place / 6;
    float x = (row ? 128 : 44) + float(place % 6) * 168, y = float(row) * 300;
    // The other values vary with the place: the last card, at place 10, gets 131, 2, seal 9 and
    // 11.
    card::SmallCard small{place * 13 + 1, place % 3 + 1, seal, place + 1, "", -1, true, false};
    card::DrawSmall(painter, {x, y, 150, 210}, small);
    card::DrawSealIcon(painter, {x + 75, y + 178}, 46, seal);
  }
}

static void DrawBigCards(engine::Painter& painter, engine::Rect, State) {
  card::DrawSmall(painter, {44, 0, 320, 448}, {102, 3, 1, 2, "Ondine", -1, true, true});
  card::DrawSmall(painter, {404, 0, 239, 335}, {37, 2, 0, 5, "Corvin", -1, true, false});
  card::DrawSmall(painter, {683, 0, 239, 335}, {52, 2, 0, 7, "Isaure", -1, false, false});
  card::DrawSmall(painter, {404, 370, 104, 146}, {75, 1, 8, 3, "", 4, true, false});
  card::DrawBack(painter, {590, 443}, 104, 0, palette::Rgb(0x2F747A), palette::Rgb(0x123F47));
  card::DrawAttack(painter, {790, 443}, 100, 8, 3);
  // The enumerator's own value picks the row, 92 apart, and not its position in the list below.
  for (int id = 0; id < 12; ++id)
    for (auto group : {card::Group::Guild, card::Group::Class, card::Group::Race})
      card::DrawGroup(painter, {80 + float(id) * 84, 590 + float(group) * 92}, 72, group, id);
}

void BuildCardsPage(engine::SceneBuilder& scene) {
  SceneObject* page = AddPage(scene, {"", "Cartes et sceaux"});
  Surface(page, {0, 200, 1080, 880}, DrawBigCards);
  Surface(page, {0, 1080, 1080, 600}, DrawSeals);
}

void BuildQuestionPage(engine::SceneBuilder& scene) {
  SceneObject* page = AddPage(scene, {"", "Amis"});
  QuestionPopup popup = MakeQuestionPopup(page, symbol::Friends);
  popup.frame.title->SetText("Nouvel ami");
  popup.text->SetText("Voulez-vous ajouter Lysandre à votre liste d’amis ?");
  popup.no.text->SetText("Non");
  popup.yes.text->SetText("Oui");
}

void RegisterKitPages() {
  // The builders are handed over as functions; no page is built here.
  engine::scenes::Register("kit/blocks", engine::Layer::Page, BuildBlocksPage);
  engine::scenes::Register("kit/cards", engine::Layer::Page, BuildCardsPage);
  engine::scenes::Register("kit/question", engine::Layer::Page, BuildQuestionPage);
}

}  // namespace skin
