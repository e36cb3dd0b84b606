/*
 * Builds the home, rows and controls pages of the showcase out of finished tiles and controls,
 * filled with sample values. Most parts are fixed pictures of one state, but the footer tabs, the
 * dice in the tray and the switches answer to taps, through handlers connected here. The
 * conversation is the one part that stacks itself, as each bubble's height depends on its text.
 */
#include "engine/ui/image.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/die.hpp"
#include "skin/controls/footer.hpp"
#include "skin/controls/pickers.hpp"
#include "skin/controls/switch.hpp"
#include "skin/kit/more_pages.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/symbols.hpp"
#include "skin/tiles/chat_bubble.hpp"
#include "skin/tiles/league_medal.hpp"
#include "skin/tiles/person_row.hpp"
#include "skin/tiles/shop_tile.hpp"

namespace skin::kit {

using engine::SceneObject;

// ---- home

static void SelectTab(const std::array<FooterTab, 5>& tabs, size_t selected, float restingY) {
  for (size_t i = 0; i < tabs.size(); ++i) {
    tabs[i].width->SetWidth(i == selected ? kSelectedTabWidth : kFooterTabWidth);
    // Counts from the resting height instead of the present one, so that selecting a tab again and
    // again doesn't lift its icon further.
    tabs[i].iconHolder->SetAnchoredPosition({0, restingY + (i == selected ? kFooterIconRise : 0)});
    // The bool becomes an alpha of 1 or 0, so only the selected tab shows its label.
    tabs[i].labelFade->SetAlpha(i == selected);
  }
}

static void Footer(SceneObject* page) {
  auto tabs = MakeFooter(page);
  // Read before the first SelectTab, while no icon has been raised yet.
  float restingY = tabs[0].iconHolder->AnchoredPosition().y;
  size_t number = 0;
  for (const Words& name : {Words{"_TAB_SHOP", "Boutique"},
                            {"_TAB_CARDS", "Cartes"},
                            {"_TAB_FIGHT", "Combat"},
                            {"_TAB_SURVIVAL", "Survie"},
                            {"_TAB_CLAN", "Clan"}}) {
    Show(tabs[number].label, name);
    // Copies the tabs, this turn's number and the resting height, since the handler runs after
    // these locals are gone.
    tabs[number].button->_clicked.Add(page, [=] { SelectTab(tabs, number, restingY); });
    ++number;
  }
  tabs[4].badge->SetCount(3);
  SelectTab(tabs, 2, restingY);
}

void BuildHome(SceneObject* page) {
  using Metal = MedalFace::Metal;
  constexpr Place kMedal{340, 340, 400, 400};
  Surface(page, {}, look::HomeSky)->Owner()->SetSiblingIndex(1);  // under the title
  // Index 2 puts the rays right above the sky and still below what was added to the page after the
  // felt.
  MakeTurningRays(page, kMedal)->Owner()->SetSiblingIndex(2);
  MakeLeagueMedal(page, kMedal).AddPoints()->SetText("1 284");
  for (Metal metal : {Metal::Bronze, Metal::Silver, Metal::Gold, Metal::Amethyst})
    MakeLeagueMedal(page, {56 + 256 * float(metal), 1060, 200, 200}).face->SetMetal(metal);
  engine::ToggleGroup* dots = MakePageDots(page, {0, 1296, 0});
  for (int i = 0; i < 4; ++i) AddPageDot(dots)->SetOn(i == 1);
  MakeRays(page, {330, 1320, 420, 420});
  engine::Make<engine::Image>(page, {460, 1450, 160, 160})->SetSprite(sprites::Trophy());
  Footer(page);
}

// ---- rows

static void People(SceneObject* page) {
  PersonRow known =
      MakePersonRow(engine::Group(page, {32, 196, -32, kRowHeight}), {"_FRIEND_DEFY", "Défier"});
  known.AddButton(Kind::Felt, symbol::Search);
  known.avatar->SetPlayer(11);
  known.online->SetActive(true);
  known.name->SetText("Alwen");
  Show(known.second, {"_PROFILE_LEVEL_3", "Niveau 3"});
  // Made without words for an action; it gets two icon buttons instead.
  PersonRow asking = MakePersonRow(engine::Group(page, {32, 360, -32, kRowHeight}));
  asking.AddButton(Kind::Brass, symbol::Yes);
  asking.AddButton(Kind::Paper, symbol::Close);
  asking.avatar->SetPlayer(21);
  asking.name->SetText("Dahlia");

  float y = 548;
  // A first place, the player's own row and a rank of four digits, to see how the row copes with
  // each. Rank 27 is the own one and shows 2311 - 27 = 2284 points; rank 1284 gets no second line.
  for (int rank : {1, 27, 1284}) {
    RankingRow row = MakeRankingRow(engine::Group(page, {32, y, -32, kRankingRowHeight}));
    row.SetRank(rank);
    row.SetOwn(rank == 27);
    row.SetPoints(std::to_string(2311 - rank));
    row.avatar->SetPlayer(rank);
    row.name->SetText(rank == 27 ? "Mirelle" : "Corvin");
    if (rank < 100) Show(row.second, {"_GUILD_LUNE", "Veilleurs de Lune"});
    y += kRankingRowHeight + kRowGap;
  }
}

static void Conversation(SceneObject* page) {
  float y = 1000;
  // Holds y by reference, so each call places its bubble below the one before.
  auto say = [&](const char* sender, const Words& words, bool own, bool request = false) {
    ChatBubble bubble = MakeChatBubble(engine::Group(page, {32, y, -32, 100}));
    bubble.sender->SetText(sender);
    bubble.age->SetText("18:05");
    Show(bubble.body, words);
    // The text must be in place before Arrange, which returns the height the bubble takes. The
    // group's height of 100 above is just a start.
    y += bubble.Arrange(own, request) + kRowGap + 6;
    return bubble;
  };
  say("Alwen", {"_CLAN_DARE", "Qui ose m’affronter ?"}, false);
  say("Mirelle", {"_CLAN_SAYS_QUESTS", "Pensez aux quêtes du clan, chaque partie compte !"}, true);
  ChatBubble request =
      say("Corvin", {"_CLAN_APPLICATION", "Bonjour ! Il vous reste une place pour moi ?"}, false, true);
  // Two buttons of 376 with 20 between them, 772 in all, in the room of the bubble that was
  // arranged as a request.
  MakeButton(request.buttons, {0, 0, 376, 84}, Kind::Paper, {"_NON", "Non"});
  MakeButton(request.buttons, {396, 0, 376, 84}, Kind::Brass, {"_OUI", "Oui"});
  say("Mirelle", {"_OUI", "Oui"}, true);
}

void BuildRows(SceneObject* page) {
  People(page);
  Conversation(page);
}

// ---- controls

static void Tiles(SceneObject* page) {
  const Words titles[] = {{"_BOOSTER_TRAVEL", "Coffret de voyage"},
                          {"_BOOSTER_PURSE", "Bourse du jour"},
                          {"_BOOSTER_SEALS", "Écrin de sceaux"}};
  const sprites::Picture pictures[] = {sprites::Key(), sprites::Coin(), sprites::SealMedal(7)};
  // The tiles start at 32, 377.5 and 723, and the last ends at 1048. The first is marked as new,
  // the second has a reduction with its old price, and the third can't be bought.
  for (int i = 0; i < 3; ++i) {
    ShopTile tile = MakeShopTile(page, {32 + 345.5f * float(i), 196, 325}, {"_SHOP_NEW", "Nouveau"});
    tile.landscape->SetMood(1 + i * 3);
    engine::Make<engine::Image>(tile.picture, {30, 30, -30, -30})->SetSprite(pictures[i]);
    Show(tile.title, titles[i]);
    tile.second->SetText("2/5");
    tile.price.text->SetText(i ? "99 <sprite name=vorn>" : "1 200 <sprite name=cash>");
    tile.price->SetInteractable(i < 2);
    tile.isNew.whole->SetActive(i == 0);
    tile.reduction.whole->SetActive(i == 1);
    tile.reduction.text->SetText("−30 %");
    tile.oldPrice.whole->SetActive(i == 1);
    tile.oldPrice.text->SetText("140");
  }
}

static void Tray(SceneObject* page) {
  using dice::Mark;
  Shape* tray = Surface(page, {32, 1200, 1016, 220}, look::DiceTray);
  for (int i = 0; i < 7; ++i) {
    Die* die = MakeDie(tray, {24 + 142 * float(i), 53, 114, 114});
    // The faces run from -1 to 3 and then start over: the sixth die has -1 again and the seventh
    // 0.
    die->SetFace(dice::Face(i % 5 - 1));
    die->SetMark(i == 2 || i == 3 ? Mark::Kept : i == 6 ? Mark::Locked : Mark::None);
    // A tap keeps a die without a mark and clears any other mark, so the locked seventh die loses
    // its lock on the first tap.
    engine::Add<Button>(die)->_clicked.Add(
        die, [die] { die->SetMark(die->GetMark() == Mark::None ? Mark::Kept : Mark::None); });
  }
}

static void Switches(SceneObject* panel) {
  for (bool on : {true, false}) {
    Switch both = MakeSwitch(panel, {on ? 560.f : 790.f, 272});
    // Changes the face and its word together, as SetOn leaves the text alone. It holds the
    // switch's pointers by value, so the tap handler can take a copy of it along.
    auto set = [both](bool now) {
      both.face->SetOn(now);
      Show(both.text, now ? Words{"_OUI", "Oui"} : Words{"_NON", "Non"});
    };
    set(on);
    // Turns the state round by asking the face, which is the only place that remembers it.
    both.button->_clicked.Add(panel, [=] { set(!both.face->IsOn()); });
  }
}

void BuildControls(SceneObject* page) {
  Tiles(page);
  Tray(page);
  SceneObject* panel = Surface(page, {32, 760, -32, 400}, look::Panel)->Owner();
  MakeRibbon(panel, {-10, 32, 290}, {"_BEST_OFFER", "Meilleure offre"});
  MakeSlider(panel, {32, 130, 460})->SetValue(0.7f);
  MakeSlider(panel, {524, 130, 460});
  MakeStepper(panel, {32, 262, 460}).value->SetText("1 200");
  Switches(panel);
}

}  // namespace skin::kit
