#include "skin/kit/kit_pages.hpp"

#include "engine/object/scene.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/pointer_event.hpp"
#include "skin/blocks/badge.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/popup.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/cards/effect_number.hpp"
#include "skin/controls/field.hpp"
#include "skin/controls/tabs.hpp"
#include "skin/kit/more_pages.hpp"
#include "skin/palette.hpp"
#include "skin/tiles/person_row.hpp"

namespace skin {

using engine::SceneObject;
using engine::State;

static void Caption(Parent page, float middle, float y, const char* words) {
  Label(page, {middle - 140, y - 20, 280, 40}, type::Caption, {"", words}, Align::Center);
}

// ---- blocks

static void Buttons(Parent page) {
  static constexpr Words kWords[] = {
      {"", "Valider"}, {"", "Acheter"}, {"", "Changer"}, {"", "Non"}, {"", "Supprimer"}};
  static constexpr const char* kTones[] = {"Vert", "Laiton", "Feutre", "Papier", "Rouge"};
  static constexpr Kind kKinds[] = {Kind::Green, Kind::Brass, Kind::Felt, Kind::Paper, Kind::Red};
  Caption(page, 305, 196, "normal");
  Caption(page, 600, 196, "pressé");
  Caption(page, 895, 196, "inactif");
  for (int tone = 0; tone < 5; ++tone) {
    float y = 226 + float(tone) * 112;
    Label(page, {44, y + 24, 120, 40}, type::Caption, {"", kTones[tone]});
    for (int state = 0; state < 3; ++state) {
      PushButton button =
          MakeButton(page, {170 + float(state) * 295, y, 270, 92}, kKinds[tone], kWords[tone]);
      if (state == 1) button->OnPress({});
      if (state == 2) button->SetInteractable(false);
    }
  }
}

namespace {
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
    gauge->SetFillAmount(amount);
    y += 52;
  }
  Text* experience = Label(page, {32, 1214, 330, 36}, type::OnGauge, {"", "640 / 1000"}, Align::Center);
  experience->SetShadow(palette::kShadow.WithAlpha(0.6f), 2);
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

static void BuildBlocks(SceneObject* page) {
  Buttons(page);
  Controls(page);
  Values(page);
  Dice(page);
  SceneObject* list = engine::Group(page, {32, 1672, 1016, 146});
  PersonRow row = MakePersonRow(list, {"", "Défier"});
  row.avatar->SetPlayer(11);
  row.name->SetText("Alwen");
  row.second->SetText("Niveau 31 · en ligne");
  Label(Surface(page, {32, 1836, 470, 72}, look::OtherBubble), {30, 0, 0, 0},
        {engine::Font::Medium, 34, palette::kInk}, {"", "Bien joué, à demain !"});
  Label(Surface(page, {618, 1836, 430, 72}, look::OwnBubble), {30, 0, 0, 0}, type::Chat,
        {"", "Merci, belle partie"});
}

// ---- cards

static void DrawBigCard(engine::Painter& painter, engine::Rect r, State) {
  constexpr int kSeal = 3;
  card::DrawBigPortrait(painter, r, 12, 0, kSeal);
  card::DrawBigSheetAndFrame(painter, r, kSeal);
  card::DrawLevel(painter, {58, 62}, 128, 3, kSeal);
  card::DrawGroup(painter, {66, 186}, 80, card::Group::Guild, 1);
  card::DrawGroup(painter, {66, 280}, 80, card::Group::Class, 0);
  card::DrawGroup(painter, {66, 374}, 80, card::Group::Race, 2);
  card::DrawItemSlot(painter, {566, 194}, 96, U'\U0001FA93', 4);
  card::DrawItemSlot(painter, {566, 306}, 96, 0, 0);
  card::DrawAttack(painter, {320, 533}, 100, 8, kSeal);
  card::DrawExperience(painter, r, 5, 7, kSeal);
}

static void BigCard(Parent page) {
  static constexpr const char* kSkills[][3] = {
      {"<sprite name=ROUGE><sprite name=ROUGE><sprite name=ROUGE>", "Assaut", "+6"},
      {"<sprite name=ROUGE><sprite name=BLEU>", "Garde haute", "3"},
      {"<sprite name=JAUNE><sprite name=NOIR>", "Ruse", "+2"}};
  Shape* card = Surface(page, {44, 196, 640, 896}, DrawBigCard);
  Label(card, {130, 30, -90, 72}, {engine::Font::Black, 52, palette::kIvory}, {"", "Aldra"}, Align::Center);
  float y = 591;
  for (auto [dice, name, value] : kSkills) {
    Label(card, {41, y, 190, 86}, {.size = 56}, {"", dice});
    Label(card, {244, y, -120, 86}, type::Skill, {"", name});
    Label(card, {244, y, -44, 86}, type::SkillValue, {"", value}, Align::Right);
    y += 86;
  }
}

static void DrawSmallCards(engine::Painter& painter, engine::Rect, State) {
  card::DrawSmall(painter, {760, 196, 239, 335}, {105, 2, 0, 2, "Ondine", -1, true, true});
  card::DrawSmall(painter, {760, 604, 239, 335}, {105, 2, 0, 2, "Ondine", -1, false, false});
  card::DrawBack(painter, {794, 1092}, 108, 0, palette::Rgb(0x2F747A), palette::Rgb(0x123F47));
  card::DrawSmall(painter, {914, 1018, 104, 146}, {51, 3, 7, 3, "", 4, true, false});
}

// Counted from the card without a seal.
static engine::Rect PlaceOfSeal(int number) {
  int row = number / 6;
  return {(row ? 128 : 44) + float(number % 6) * 168, 1262 + float(row) * 300, 150, 210};
}

static void DrawSeals(engine::Painter& painter, engine::Rect, State) {
  for (int number = 0; number < 11; ++number) {
    engine::Rect r = PlaceOfSeal(number);
    card::DrawSmall(painter, r, {number * 3 + 5, number % 3 + 1, number - 1, number * 5 + 1});
    card::DrawSealIcon(painter, {r.x + 75, r.y + 178}, 46, number - 1);
  }
}

static void BuildCards(SceneObject* page) {
  BigCard(page);
  Surface(page, {}, DrawSmallCards)->SetTakesTaps(false);
  Caption(page, 880, 562, "dans le deck");
  Caption(page, 880, 970, "non possédée");
  Caption(page, 794, 1198, "dos");
  Caption(page, 966, 1198, "banc");
  Surface(page, {}, DrawSeals)->SetTakesTaps(false);
  int number = 0;
  for (const char* name : {"Aucun", "Simple", "Mythique", "Puanteur", "Force", "Dégâts", "Bouclier",
                           "Résilience", "Esquive", "Épines", "Rage"}) {
    engine::Rect r = PlaceOfSeal(number++);
    Caption(page, r.Center().x, r.y + 242, name);
  }
}

// ---- the rest

static void Offer(Parent page, float x, const Words& title, const Words& price, char32_t currency) {
  Shape* panel = Surface(page, {x, 196, 496, 266}, look::Panel);
  Label(panel, {32, 28, -32, 52}, type::Name, title, Align::Center);
  Label(panel, {32, 82, -32, 40}, type::Second, {"", "3 cartes"}, Align::Center);
  MakeButton(panel, {28, 146, -28, 92}, Kind::Brass, price, currency);
}

static void DrawGroups(engine::Painter& painter, engine::Rect, State) {
  for (int id = 0; id < 12; ++id)
    for (auto group : {card::Group::Guild, card::Group::Class, card::Group::Race})
      card::DrawGroup(painter, {46 + float(id) * 84, 40 + float(group) * 88}, 72, group, id);
}

static void Symbols(Parent page) {
  using namespace symbol;
  int number = 0;
  for (char32_t each : {Shop,     Fight,  Survival, Clan,    Cards,    History, Settings, League, Quests,
                        Calendar, Chat,   Emote,    Friends, Mail,     Back,    Close,    Yes,    Add,
                        Search,   Reroll, Edit,     Delete,  Info,     Warning, Previous, Next,   Sound,
                        Mute,     Music,  Language, Points,  RoundWon, Time,    Attack,   Locked, Star}) {
    auto* icon =
        engine::Make<Icon>(page, {50 + float(number % 12) * 84, 1370 + float(number / 12) * 84, 56, 56});
    icon->SetSymbol(each);
    icon->SetColors(palette::kIcon, palette::kIconLow);
    ++number;
  }
  Surface(page, {32, 1624, 1016, 256}, DrawGroups);
}

static void BuildExtras(SceneObject* page) {
  Offer(page, 32, {"", "Coffre du Lac"}, {"", "1 200"}, symbol::Coin);
  Offer(page, 552, {"", "Coffre des Cimes"}, {"", "99"}, symbol::Vorn);
  MakeEffectNumber(page, {40, 510, 320, 160}, Effect::Damage).text->SetText("−12");
  MakeEffectNumber(page, {380, 510, 320, 160}, Effect::Healing).text->SetText("+5");
  MakeEffectNumber(page, {720, 510, 320, 160}, Effect::Shield).text->SetText("3");
  for (auto [x, left] : {std::pair{64.f, 0.7f}, {292.f, 0.13f}}) {
    auto* ring = engine::Make<TimerRing>(page, {x, 716, 172, 172});
    ring->SetFullTime(30);
    ring->SetFillAmount(left);
  }
  TextField refused = MakeTextField(page, {552, 730, 496}, {"", "Votre pseudo"});
  refused->SetText("Corvin");
  refused.ShowError({"", "Ce pseudo est déjà pris"});
  Paragraph(page, {32, 920, 1016, 190}, type::Chat,
            {"",
             "Avec <sprite name=ROUGE><sprite name=BLEU>, gagnez <b>120</b> <sprite name=cash> et "
             "<color=#A9E36C>une <i>carte rare</i></color> !\nGrüße · ¡Señor! · Coração · Привет"});
  MakeEmptyNotice(page, {32, 1140, 1016, 172}, symbol::Mail, {"", "Aucun message pour l’instant"});
  Symbols(page);
}

// ---- a question over a list

static void BuildQuestion(SceneObject* page) {
  MakeTabs(page, {32, 184, 1016, 88}, {{"", "Mes amis"}, {"", "Demandes"}, {"", "Rechercher"}});
  int number = 0;
  for (const char* name :
       {"Alwen", "Bastien", "Corvin", "Dahlia", "Edmée", "Faust", "Gaspard", "Hélie", "Isaure", "Jorn"}) {
    PersonRow row = MakePersonRow(
        engine::Group(page, {32, 308 + float(number) * (kRowHeight + kRowGap), 1016, kRowHeight}),
        {"", "Défier"});
    row.avatar->SetPlayer(++number * 11);
    row.name->SetText(name);
    row.second->SetText("Niveau " + std::to_string(number * 4));
    row.action->SetInteractable(number < 6);
  }
  QuestionPopup popup = MakeQuestionPopup(page, symbol::Friends);
  popup.frame.dim->SetTakesTaps(false);  // the back button stays within reach
  popup.frame.title->SetText("Nouvel ami");
  popup.text->SetText("Voulez-vous ajouter Lysandre à votre liste d’amis ?");
  popup.no.text->SetText("Non");
  popup.yes.text->SetText("Oui");
}

// ---- all pages

namespace {
struct KitPage {
  const char *path, *title;
  void (*build)(SceneObject* page);
};
}  // namespace

static constexpr KitPage kPages[] = {{"kit/blocks", "Éléments", BuildBlocks},
                                     {"kit/cards", "Cartes et sceaux", BuildCards},
                                     {"kit/extras", "Gains, textes, symboles", BuildExtras},
                                     {"kit/sprites", "Images", kit::BuildSprites},
                                     {"kit/effects", "Coups et éclats", kit::BuildEffects},
                                     {"kit/home", "Accueil", kit::BuildHome},
                                     {"kit/rows", "Listes et bulles", kit::BuildRows},
                                     {"kit/controls", "Boutique et réglages", kit::BuildControls},
                                     {"kit/question", "Amis", BuildQuestion}};

static void BuildPage(engine::SceneBuilder& scene, size_t number) {
  SceneObject* page = scene.Add("page");
  Surface(page, {}, look::FeltPage);
  Button* back = TitleBar(page, {"", kPages[number].title});
  back->_clicked.Add(back, [back, number] {
    engine::scenes::Unload(back->OwnScene());
    engine::scenes::Load(kPages[(number + 1) % std::size(kPages)].path);
  });
  kPages[number].build(page);
}

void RegisterKitPages() {
  symbol::RegisterInlinePictures();
  for (size_t number = 0; number < std::size(kPages); ++number)
    engine::scenes::Register(kPages[number].path,
                             [number](engine::SceneBuilder& scene) { BuildPage(scene, number); });
}

std::vector<std::string> KitPages() {
  std::vector<std::string> paths;
  for (const KitPage& page : kPages) paths.push_back(page.path);
  return paths;
}

}  // namespace skin
