/*
 * Builds the pages of a showcase and registers each one as a scene. RegisterKitPages and KitPages
 * both go through WithOwnPages, so they agree on the order. When a scene is built, BuildPage lays
 * the felt, adds a title bar with the page's number and then calls the page's own build function,
 * which places its parts at fixed coordinates. The title bar's button unloads the scene and loads
 * the next one, and the last page leads back to the first.
 */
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

// ---- blocks

static void Buttons(Parent page) {
  static constexpr std::pair<Kind, Words> kButtons[] = {{Kind::Green, {"_VALIDATE", "Valider"}},
                                                        {Kind::Brass, {"_BTN_PAY", "Payer"}},
                                                        {Kind::Felt, {"_COLLECTION_CHANGE", "Changer"}},
                                                        {Kind::Paper, {"_NON", "Non"}},
                                                        {Kind::Red, {"_AVATAR_DELETE", "Supprimer"}}};
  float y = 214;
  for (auto& [kind, words] : kButtons) {
    // One row for each kind, one column for each state: at rest, pressed, disabled. Columns are
    // 347 apart and 322 wide, so the third ends at 32 + 694 + 322 = 1048, which leaves the same
    // margin of 32 on a page 1080 wide.
    for (int state = 0; state < 3; ++state) {
      PushButton button = MakeButton(page, {32 + float(state) * 347, y, 322, 92}, kind, words);
      // A press with a blank event and no release after it, so the pressed look stays on show.
      if (state == 1) button->OnPress({});
      if (state == 2) button->SetInteractable(false);
    }
    y += 114;
  }
}

namespace {
// Puts the focus into a field on the first frame instead of while the page is still being built.
// The field must be set by then, as it is used without a check.
struct Writer : engine::Component {
  engine::Ref<engine::InputField> field;
  void OnFirstFrame() override { field->Focus(); }
};
}  // namespace

static void Controls(Parent page) {
  AddBadge(MakeRoundButton(page, {44, 808, 120, 120}, symbol::Mail).button, 5);
  MakeRoundButton(page, {190, 808, 120, 120}, symbol::Settings)->OnPress({});
  MakeRoundButton(page, {336, 808, 120, 120}, symbol::Info);
  MakeChip(page, {490, 832, 186, 72}, {"_COLLECTION_FILTERS", "Filtres"}, false, symbol::Search);
  MakeChip(page, {692, 832, 222, 72}, {"_PROFILE_LEVEL_3", "Niveau 3"}, true);
  MakeChip(page, {930, 832, 118, 72}, {"", "EX"});
  Tabs* tabs =
      MakeTabs(page, {32, 958, 1016, 88},
               {{"_DIVISIONS_TITLE", "Ligues"}, {"_HOME_FRIENDS", "Amis"}, {"_ORIGIN_W", "Monde"}}, 1);
  // Sits on the third tab, which isn't the selected one, and reaches 8 above its top edge.
  engine::Make<Badge>(tabs->Tab(2), {290, -8, 42, 42})->SetCount(1);
  TextField written = MakeTextField(page, {32, 1076, 500}, {"_FIELD_NICKNAME", "Pseudo"});
  written->SetText("Corvin");
  page.object->AddWith<Writer>([&](Writer& writer) { writer.field = written.input; });
  // Left empty next to the filled one, to compare the hint with written text.
  MakeTextField(page, {548, 1076, 500}, {"_FIELD_NICKNAME", "Pseudo"});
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
  // Has the same place as the first gauge and is made after it, so the words lie on the gauge.
  // They match its amount: 640 of 1000 is 0.64.
  Text* experience = Label(page, {32, 1214, 330, 36}, type::OnGauge, {"", "640 / 1000"}, Align::Center);
  experience->SetShadow(palette::kShadow.WithAlpha(0.6f), 2);
  CurrencyPill keys = MakeCurrencyPill(page, {390, 1206, 196}, symbol::Key);
  keys.amount->SetText("4/5");
  keys.countdown->SetText("12:40");
  MakeCurrencyPill(page, {602, 1206, 216}, symbol::Coin).amount->SetText("12 450");
  MakeCurrencyPill(page, {834, 1206, 214}, symbol::Vorn).amount->SetText("380");
  engine::Make<Spinner>(page, {430, 1312, 80, 80});
}

static void DrawDice(engine::Painter& painter, engine::Rect, State) {
  using dice::Face;
  using dice::Mark;
  const std::pair<Face, Mark> all[] = {{Face::Red, Mark::None},     {Face::Blue, Mark::None},
                                       {Face::Yellow, Mark::None},  {Face::Black, Mark::None},
                                       {Face::Rolling, Mark::None}, {Face::Blue, Mark::Kept},
                                       {Face::Yellow, Mark::Locked}};
  // The centres are 142.6 apart and the dice 112 wide: the first begins at 80 - 56 = 24 and the
  // seventh ends at 991.6, which leaves about 24 on both sides of the tray's 1016.
  float x = 80;
  for (auto [face, mark] : all) {
    dice::Draw(painter, {x, 94}, 112, face, mark);
    x += 142.6f;
  }
}

static void Dice(Parent page) {
  // The dice get a surface of their own inside the tray's, so they are drawn over it.
  Surface(Surface(page, {32, 1450, 1016, 184}, look::DiceTray), {}, DrawDice);
}

static void BuildBlocks(SceneObject* page) {
  Buttons(page);
  Controls(page);
  Values(page);
  Dice(page);
  SceneObject* list = engine::Group(page, {32, 1672, 1016, 146});
  PersonRow row = MakePersonRow(list, {"_FRIEND_DEFY", "Défier"});
  row.avatar->SetPlayer(11);
  row.name->SetText("Alwen");
  Show(row.second, {"_PROFILE_LEVEL_3", "Niveau 3"});
  Label(Surface(page, {32, 1836, 470, 72}, look::OtherBubble), {30, 0, 0, 0},
        {engine::Font::Medium, 34, palette::kInk}, {"_CLAN_TAKE_UP", "Relever le défi"});
  Label(Surface(page, {618, 1836, 430, 72}, look::OwnBubble), {30, 0, 0, 0}, type::Chat,
        {"_PT_CHALLENGE_ACCEPTED", "Défi relevé !"});
}

// ---- the rest

static void Offer(Parent page, float x, const Words& title, const Words& price, char32_t currency) {
  // Two of these fit side by side: from x 32 to 528 and from 552 to 1048. The parts inside give a
  // negative width, which counts from the panel's right edge.
  Shape* panel = Surface(page, {x, 196, 496, 266}, look::Panel);
  Label(panel, {32, 28, -32, 52}, type::Name, title, Align::Center);
  Label(panel, {32, 82, -32, 40}, type::Second, {"_PROFILE_LEVEL_3", "Niveau 3"}, Align::Center);
  MakeButton(panel, {28, 146, -28, 92}, Kind::Brass, price, currency);
}

static void DrawGroups(engine::Painter& painter, engine::Rect, State) {
  // The row comes from the group's own number, not from its turn in the loop, so reordering the
  // enum moves the rows. Columns are 84 apart for emblems of 72.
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
    // Twelve in a row: number 13 falls in column 1 of row 1, at x 134 and y 1454. The 36 symbols
    // fill three rows that end at 1594; a fourth would begin at 1622 and run into the groups
    // below, which start at 1624.
    MakeIcon(page, {50 + float(number % 12) * 84, 1370 + float(number / 12) * 84, 56, 56}, each);
    ++number;
  }
  Surface(page, {32, 1624, 1016, 256}, DrawGroups);
}

static void BuildExtras(SceneObject* page) {
  Offer(page, 32, {"_BOOSTER_TRAVEL", "Coffret de voyage"}, {"", "1 200"}, symbol::Coin);
  Offer(page, 552, {"_BOOSTER_GUILDS", "Coffret des guildes"}, {"", "99"}, symbol::Vorn);
  MakeEffectNumber(page, {40, 510, 320, 160}, Effect::Damage).text->SetText("−12");
  MakeEffectNumber(page, {380, 510, 320, 160}, Effect::Healing).text->SetText("+5");
  MakeEffectNumber(page, {720, 510, 320, 160}, Effect::Shield).text->SetText("3");
  // The same ring with much and with little time left: of 30, a fill of 0.7 stands for 21 and 0.13
  // for 3.9.
  for (auto [x, left] : {std::pair{64.f, 0.7f}, {292.f, 0.13f}}) {
    auto* ring = engine::Make<TimerRing>(page, {x, 716, 172, 172});
    ring->SetFullTime(30);
    ring->SetFillAmount(left);
  }
  TextField refused = MakeTextField(page, {552, 730, 496}, {"_FIELD_NICKNAME", "Pseudo"});
  refused->SetText("Corvin");
  refused.ShowError({"_REGISTER_NICKNAME_TAKEN", "Ce pseudo est déjà pris"});
  // One paragraph that tries inline pictures, bold, italic, coloured text, a line break, accented
  // Latin letters and Cyrillic.
  Paragraph(page, {32, 904, 1016, 120}, type::Chat,
            {"",
             "<sprite name=ROUGE><sprite name=BLEU> = <b>120</b> <sprite name=cash> + "
             "<color=#A9E36C><i>Ashvar Kradel</i></color>\nGrüße · ¡Señor! · Coração · Привет"});
  MakeEmptyNotice(page, {32, 1180, 1016, 172}, symbol::Mail, {"_MAIL_NONE", "Aucun courrier pour l’instant"});
  Symbols(page);
}

// ---- a question over a list

static void BuildQuestion(SceneObject* page) {
  MakeTabs(page, {32, 184, 1016, 88},
           {{"_HOME_FRIENDS", "Amis"}, {"_FRIEND_CHALLENGES", "Défis"}, {"_FRIEND_RECRUIT", "Parrainer"}});
  int number = 0;
  for (const char* name :
       {"Alwen", "Bastien", "Corvin", "Dahlia", "Edmée", "Faust", "Gaspard", "Hélie", "Isaure", "Jorn"}) {
    // The row's place uses number before it is raised below, so the first row stands at 308.
    PersonRow row = MakePersonRow(
        engine::Group(page, {32, 308 + float(number) * (kRowHeight + kRowGap), 1016, kRowHeight}),
        {"_FRIEND_DEFY", "Défier"});
    // From here on number counts from 1: the first row gets player 11 and 4 stars, and the action
    // stays enabled for the first five rows only.
    row.avatar->SetPlayer(++number * 11);
    row.name->SetText(name);
    row.second->SetText(Starred(std::to_string(number * 4)));
    row.action->SetInteractable(number < 6);
  }
  // Made after the tabs and rows, so that it lies over them.
  QuestionPopup popup = MakeQuestionPopup(page, symbol::Warning);
  popup.frame.dim->SetTakesTaps(false);  // the back button stays within reach
  Show(popup.frame.title, {"_LOG_OUT", "Déconnexion"});
  Show(popup.text, {"_LOG_OUT_QUESTION", "Veux-tu vraiment te déconnecter ?"});
  Show(popup.no.text, {"_NON", "Non"});
  Show(popup.yes.text, {"_OUI", "Oui"});
}

// ---- all pages

static constexpr KitPage kPages[] = {{"kit/blocks", BuildBlocks},          {"kit/extras", BuildExtras},
                                     {"kit/sprites", kit::BuildSprites},   {"kit/effects", kit::BuildEffects},
                                     {"kit/home", kit::BuildHome},         {"kit/rows", kit::BuildRows},
                                     {"kit/controls", kit::BuildControls}, {"kit/question", BuildQuestion}};

// Takes the list by value and puts the built-in pages in front, so they keep their numbers
// whatever the caller adds.
static std::vector<KitPage> WithOwnPages(std::vector<KitPage> more) {
  more.insert(more.begin(), std::begin(kPages), std::end(kPages));
  return more;
}

static void BuildPage(engine::SceneBuilder& scene, const std::vector<KitPage>& pages, size_t number) {
  SceneObject* page = scene.Add("page");
  // The felt goes in first and the title bar after it. BuildHome counts on this when it moves its
  // sky to index 1, just above the felt.
  Surface(page, {}, look::FeltPage);
  std::string title = std::to_string(number + 1) + "/" + std::to_string(pages.size());
  Button* back = TitleBar(page, {"", title.c_str()});
  // The remainder wraps round: with eight pages, number 7 gives 8 % 8 = 0. Only the path pointer
  // is copied, so the text of a path must outlive the page; the literals in kPages do.
  back->_clicked.Add(back, [back, next = pages[(number + 1) % pages.size()].path] {
    engine::scenes::Unload(back->OwnScene());
    engine::scenes::Load(next);
  });
  pages[number].build(page);
}

void RegisterKitPages(const std::vector<KitPage>& more) {
  // Comes before the scenes are registered, so the inline pictures are known by the time a page
  // with such text is built.
  symbol::RegisterInlinePictures();
  std::vector<KitPage> pages = WithOwnPages(more);
  // Each builder holds its own copy of the list, since it runs long after this function's local
  // one is gone.
  for (size_t i = 0; i < pages.size(); ++i)
    engine::scenes::Register(pages[i].path,
                             [pages, i](engine::SceneBuilder& scene) { BuildPage(scene, pages, i); });
}

std::vector<std::string> KitPages(const std::vector<KitPage>& more) {
  std::vector<std::string> paths;
  for (const KitPage& page : WithOwnPages(more)) paths.push_back(page.path);
  return paths;
}

}  // namespace skin
