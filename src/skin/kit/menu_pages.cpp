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
    tabs[i].iconHolder->SetAnchoredPosition({0, restingY + (i == selected ? kFooterIconRise : 0)});
    tabs[i].labelFade->SetAlpha(i == selected);
  }
}

static void Footer(SceneObject* page) {
  auto tabs = MakeFooter(page);
  float restingY = tabs[0].iconHolder->AnchoredPosition().y;
  size_t number = 0;
  for (const char* name : {"Boutique", "Cartes", "Combat", "Survie", "Clan"}) {
    tabs[number].label->SetText(name);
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
  PersonRow known = MakePersonRow(engine::Group(page, {32, 196, -32, kRowHeight}), {"", "Défier"});
  known.AddButton(Kind::Felt, symbol::Search);
  known.avatar->SetPlayer(11);
  known.online->SetActive(true);
  known.name->SetText("Alwen");
  known.second->SetText("Niveau 31");
  PersonRow asking = MakePersonRow(engine::Group(page, {32, 360, -32, kRowHeight}));
  asking.AddButton(Kind::Brass, symbol::Yes);
  asking.AddButton(Kind::Paper, symbol::Close);
  asking.avatar->SetPlayer(21);
  asking.name->SetText("Dahlia");

  float y = 548;
  for (int rank : {1, 27, 1284}) {
    RankingRow row = MakeRankingRow(engine::Group(page, {32, y, -32, kRankingRowHeight}));
    row.SetRank(rank);
    row.SetOwn(rank == 27);
    row.SetPoints(std::to_string(2311 - rank));
    row.avatar->SetPlayer(rank);
    row.name->SetText(rank == 27 ? "Mirelle" : "Corvin");
    if (rank < 100) row.second->SetText("Les Veilleurs du Lac");
    y += kRankingRowHeight + kRowGap;
  }
}

static void Conversation(SceneObject* page) {
  float y = 1000;
  auto say = [&](const char* sender, const char* words, bool own, bool request = false) {
    ChatBubble bubble = MakeChatBubble(engine::Group(page, {32, y, -32, 100}));
    bubble.sender->SetText(sender);
    bubble.age->SetText("5 min");
    bubble.body->SetText(words);
    y += bubble.Arrange(own, request) + kRowGap + 6;
    return bubble;
  };
  say("Alwen", "Bien joué, à demain !", false);
  say("Mirelle", "Merci, belle partie. La prochaine fois, je garde mes dés rouges pour la dernière manche.",
      true);
  ChatBubble request = say("Corvin", "J’aimerais rejoindre le clan.", false, true);
  MakeButton(request.buttons, {0, 0, 376, 84}, Kind::Paper, {"", "Refuser"});
  MakeButton(request.buttons, {396, 0, 376, 84}, Kind::Brass, {"", "Accepter"});
  say("Mirelle", "Oui", true);
}

void BuildRows(SceneObject* page) {
  People(page);
  Conversation(page);
}

// ---- controls

static void Tiles(SceneObject* page) {
  const char* titles[] = {"Coffre du Lac", "Bourse de pièces", "Fragments"};
  const sprites::Picture pictures[] = {sprites::Key(), sprites::Coin(), sprites::SealMedal(7)};
  for (int i = 0; i < 3; ++i) {
    ShopTile tile = MakeShopTile(page, {32 + 345.5f * float(i), 196, 325}, {"", "Nouveau"});
    tile.landscape->SetMood(1 + i * 3);
    engine::Make<engine::Image>(tile.picture, {30, 30, -30, -30})->SetSprite(pictures[i]);
    tile.title->SetText(titles[i]);
    tile.second->SetText("2 j 14 h · encore 3");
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
  Shape* tray = Surface(page, {32, 1640, 1016, 220}, look::DiceTray);
  for (int i = 0; i < 7; ++i) {
    Die* die = MakeDie(tray, PlaceInTray(i, 7));
    die->SetFace(dice::Face(i % 5 - 1));
    die->SetMark(i == 2 || i == 3 ? Mark::Kept : i == 6 ? Mark::Locked : Mark::None);
    engine::Add<Button>(die)->_clicked.Add(
        die, [die] { die->SetMark(die->GetMark() == Mark::None ? Mark::Kept : Mark::None); });
  }
}

static void Switches(SceneObject* panel) {
  for (bool on : {true, false}) {
    Switch both = MakeSwitch(panel, {on ? 560.f : 790.f, 272});
    auto set = [both](bool now) {
      both.face->SetOn(now);
      both.text->SetText(now ? "Oui" : "Non");
    };
    set(on);
    both.button->_clicked.Add(panel, [=] { set(!both.face->IsOn()); });
  }
}

void BuildControls(SceneObject* page) {
  Tiles(page);
  Tray(page);
  SceneObject* panel = Surface(page, {32, 760, -32, 840}, look::Panel)->Owner();
  MakeRibbon(panel, {-10, 32, 290}, {"", "Meilleure offre"});
  MakeSlider(panel, {32, 130, 460})->SetValue(0.7f);
  MakeSlider(panel, {524, 130, 460});
  MakeStepper(panel, {32, 262, 460}).value->SetText("1 200");
  Switches(panel);
  for (float x : {32, 524}) {
    engine::Dropdown* dropdown = MakeDropdown(panel, {x, 400, 460});
    dropdown->SetOptions({"Guilde", "Classe", "Race"});
    if (x > 32) dropdown->Open();
  }
}

}  // namespace skin::kit
