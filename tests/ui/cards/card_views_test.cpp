/*
 * Builds card views from one catalogue row and drives them as a player would, with taps, hits,
 * buffs and messages. The CardViews fixture fills that row, registers the message hub and gives
 * each test a slot to build in; Big makes the usual card, Run lets time pass and Tap presses a
 * component. The catalogue shares the row with the fixture, so a test can change it before
 * building, while a view works on a clone. The destructor checks the draw list after each test.
 */
#include <gtest/gtest.h>

#include "data/items/item.hpp"
#include "engine/object/scene.hpp"
#include "support/finger.hpp"
#include "support/log_recorder.hpp"
#include "support/no_exceptions.hpp"
#include "support/shown_list.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/buffs/buff_list.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/items/item_list.hpp"
#include "ui/cards/kit/card_pages.hpp"
#include "ui/cards/parts/acquired_panel.hpp"
#include "ui/cards/parts/card_xp_container.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/scale_to_fit.hpp"
#include "ui/cards/parts/skill_content.hpp"
#include "ui/cards/views/card_builders.hpp"
#include "ui/shared/cards/card_list_base.hpp"

using namespace zolvek::ui::card;
using namespace zolvek::ui::cardRetriever;
using engine::SceneObject;
using Buff = BuffVisualData::Type;

namespace {

struct CardViews : testing::Test {
  // The engine is declared first because the initializers of system and slot create objects in it.
  engine::Engine engine;
  LogRecorder log;
  NoExceptions exceptions;
  ShownList list;
  Finger finger;
  zolvek::system::MessageHub hub;
  SceneObject* system = engine::NewSceneObject("system");
  SceneObject* slot = engine::Group(engine.DrawOrder().front(), {100, 400, 800, 1120});
  CardInfosRetriever* catalogue = system->Add<CardInfosRetriever>();
  GenericCardBuilder* builder = system->Add<GenericCardBuilder>();
  CardRow row =
      std::make_shared<CardInfos>(CardInfos{.CardName = "Aldra", .CardId = "101", .PlayerCardId = "7"});

  CardViews() {
    system->Add<zolvek::system::DependencyInjectorSingleton>();
    zolvek::system::Register<zolvek::system::MessageHub>(&hub);
    row->Level = 1;
    row->AmountAttack = row->BasicAmountAttack = 4;
    // Two skills with {X} in different places, one in the description and one in the name, so that
    // both ways of showing the amount are covered.
    row->Skills = {{true, "[ROUGE][NOIR]", 3, {}, "Assaut", "Inflige {X} dégâts."},
                   {true, "[BLEU]", 2, {}, "Garde {X}", "Absorbe."}};
    row->Alterations = {{2, {2, 3, 1, "Garde", "Absorbe {X}.", false, "absorb"}}};
    row->Items = {{AshvarKradel::item::Item::EMPTY.Clone(), 1}};
    catalogue->SetCardInfos({row});
  }
  // Each test steps the engine after its last change, so that this check sees the final state.
  ~CardViews() override { EXPECT_TRUE(list.IsTrue()); }

  CardVisual* Big() { return builder->CardBuilder("101").Build(MakeBigCard, slot); }
  void Run(double seconds) {
    // Time is summed in floating point, so longer spans may take a step more or less. Run(0.02) is
    // exactly one step, and the tests use it to let a frame pass.
    for (double time = 0; time < seconds; time += 0.02) engine.Step(0.02f);
  }
  void Tap(const engine::Component* what) {
    // The step comes first because the position of a freshly built or changed component is read
    // right after it.
    Run(0.02);
    engine::Vector2 middle = PlaceOf(what->Owner()).Center();
    finger.Tap(middle.x, middle.y);
  }
  static std::string Shown(const engine::Ref<TextParser>& parser) {
    return parser->GetTextComponent()->GetText();
  }
  static size_t Effects(const CardVisual* card) { return card->Owner()->GetAll<FxBuffAnimate>().size(); }
};

TEST_F(CardViews, SkillsFillTheLinesFromTheBottom) {
  CardVisual* card = Big();
  EXPECT_FALSE(card->GetSkill(0)->Skill().IsShown);
  EXPECT_EQ(Shown(card->GetSkill(1)->_description), "Garde 2");
  EXPECT_EQ(card->GetSkill(1)->_value->GetText(), "");  // its name has said it
  EXPECT_EQ(card->GetSkill(2)->_value->GetText(), "3");
  EXPECT_EQ(Shown(card->GetSkill(2)->_dicesTextParser), "<sprite name=ROUGE><sprite name=NOIR>");
  EXPECT_EQ(Shown(card->GetDescriptionSkill(2)->_bigDescriptionText), "Inflige 3 dégâts.");
  EXPECT_EQ(card->GetSkill(3), nullptr);

  row->Skills.clear();
  // The row was changed after the card was built, so the card must be built again from a new
  // clone. Lines that had a skill before have to be emptied.
  card->Build(catalogue->GetCardInfoClone("101"));
  EXPECT_EQ(Shown(card->GetSkill(2)->_description) + Shown(card->GetSkill(2)->_dicesTextParser), "");
  Run(0.02);
}

TEST_F(CardViews, ATapOnTheSkillsOpensTheirDescriptionOnlyWhereThatIsAllowed) {
  CardVisual* card = Big();
  std::string clicks;
  card->SetupEvent(
      {card, [&](const std::string& id, bool isPlayerCard) { clicks += isPlayerCard ? id : "?"; }});
  Tap(card->GetSkill(2));
  // Neither a tap nor a direct call opens the description while its raycast is off. The tap goes
  // to the card instead, which reports the player card id 7, not the card id 101.
  card->ToggleBigDescription(true);
  EXPECT_FALSE(card->_bigDescription->IsActive());
  EXPECT_EQ(clicks, "7");

  card->ToggleDescriptionRaycast(true);
  Tap(card->GetSkill(2));
  Run(0.02);
  // With the raycast on, the skill line takes the tap, so the click count of the card does not
  // grow.
  EXPECT_EQ(clicks, "7");
  engine::Rect face = PlaceOf(card->_footer.get()), open = PlaceOf(card->_bigDescription.get());
  EXPECT_TRUE(card->CardInfo()->ShowBigDescription);
  EXPECT_LT(open.y, face.y);
  // The open description keeps the top edge of the footer and extends to a lower y.
  EXPECT_NEAR(open.Top(), face.Top(), 0.5f);

  Tap(card->_cardName[0].get());
  EXPECT_FALSE(card->_bigDescription->IsActive());
  Run(0.02);
}

TEST_F(CardViews, ATappedIconIsExplainedUntilItIsTappedAgain) {
  CardVisual* card = Big();
  BuffItem* buff = card->BuffList()->GetBuffItemById(2);
  Tap(buff);
  EXPECT_EQ(Shown(card->_acquiredPanel->_sealAcquiredBigDescription), "Absorbe 3.");
  EXPECT_FALSE(card->_footer->IsActive());
  // The item from Item::EMPTY has the id -1. Tapping it while the buff is explained switches the
  // panel over and must clear the buff, as one thing is explained at a time.
  Tap(card->ItemList()->GetItemDisplayerById(-1));
  EXPECT_TRUE(card->CardInfo()->ShowAcquiredSeal && card->CurrentDisplayedItem &&
              !card->CurrentDisplayedBuff);
  // The first tap switches back from the item to the buff, and the second closes the panel, which
  // brings the footer back.
  Tap(buff);
  Tap(buff);
  EXPECT_TRUE(card->_footer->IsActive());
  Run(0.02);
}

TEST_F(CardViews, AFightCardWithoutItsSheetTakesEveryTapItself) {
  FightCardVisual* card = builder->PlayerCardBuilder("7").Build(MakeFightCard, slot);
  int clicks = 0;
  card->SetupAfterClickOnCardAction({card, [&] { ++clicks; }});
  Tap(card->BuffList()->GetBuffItemById(2));
  // Before this the tap on the buff went to the card and counted as its click. With the sheet
  // shown, the icon takes the tap itself and explains the buff, so clicks stays at 1.
  card->ShowSheet(FightCardVisual::Sheet::Right);
  Tap(card->BuffList()->GetBuffItemById(2));
  EXPECT_EQ(clicks, 1);
  EXPECT_TRUE(card->CardInfo()->ShowAcquiredSeal);
  Run(0.3);
}

TEST_F(CardViews, BuffsComeWithOneEffectAndGoByTheirValue) {
  CardVisual* card = Big();
  BuffList& buffs = *card->BuffList();
  auto venom = std::make_shared<BuffVisualData>(
      Buff::MALUS, 2, zolvek::ui::buffRetriever::BuffInfo{"5", 1, "poison", "Venin"});
  buffs.AddBuffAndAnimate(venom);
  buffs.AddBuffWithoutAnimating(std::make_shared<BuffVisualData>(Buff::HEAL));
  engine::Ref<BuffItem> icon = buffs.GetBuffItemById(5);
  // The same shared object is changed and animated again. The icon must show the new amount
  // without a second effect being added to the first.
  venom->Amount = "4";
  icon->Animate(venom);
  EXPECT_EQ(icon->_amount->GetText(), "4");
  EXPECT_EQ(Effects(card), 1u);
  Run(0.1);
  EXPECT_GT(PlaceOf(icon->Owner()).y, PlaceOf(buffs.GetBuffItemById(2)->Owner()).y);

  // A copy is passed on purpose: the buff has to be found by its values and not by its address.
  buffs.RemoveBuffWithAnimation(BuffVisualData(*venom));
  EXPECT_EQ(buffs.Buffs().size(), 2u);
  EXPECT_FALSE(buffs.GetBuffBySlug("poison"));
  // The buff leaves the list at once, but its icon lives on until the animation has ended. Code
  // that holds an icon can't take its existence as proof that the buff is still listed.
  EXPECT_TRUE(buffs.GetBuffItemById(2) && icon);
  Run(2);
  EXPECT_FALSE(icon);
  EXPECT_EQ(Effects(card), 0u);
}

TEST_F(CardViews, TheAttackIsColouredAgainstTheBasicOneAndACopyShowsTheCardAsItIsNow) {
  // The basic attack is 4, so 6 is shown as a bonus; taking 3 away leaves 3, which is below 4 and
  // shown as a malus.
  row->AmountAttack = 6;
  CardVisual* card = Big();
  engine::Text* number = card->FightAmount()->AmountField();
  EXPECT_EQ(number->GetColor(), BuffColor(sprites::Buff::Bonus));
  EXPECT_EQ(card->FightAmount()->_parentOfBonusMalusEffect->Children().size(), 1u);
  card->FightAmount()->AddAttackAmount(-3);
  EXPECT_EQ(number->GetColor(), BuffColor(sprites::Buff::Malus));
  card->RemoveItemOnSlot(1);
  card->ChangeCardSealWithoutAnimation(SealState::MYTHICAL, nullptr);

  CardVisual* copy = engine::Instantiate(MakeBigCard, slot, Place{});
  copy->BuildFromOtherCardVisual(*card);
  EXPECT_EQ(copy->FightAmount()->AmountField()->GetText(), "3");
  EXPECT_EQ(copy->_sealLayers.Worn(), SealState::MYTHICAL);
  // The item was removed from the card before the copy was made. The buff was not, so the copy
  // leaves buffs out by itself.
  EXPECT_TRUE(copy->ItemList()->Items().empty() && copy->BuffList()->Buffs().empty());
  // The change of -3 stayed in the clone of the view and did not reach the row in the catalogue.
  EXPECT_EQ(row->AmountAttack, 6);
  Run(1);
}

TEST_F(CardViews, ACardThatIsHitTwiceComesBackToItsPlace) {
  CardVisual* card = Big();
  Run(0.02);
  engine::Vector2 rest = PlaceOf(card->LevelSlot()).Center();
  card->GetHit(true, true);
  Run(0.06);
  engine::Vector2 jolt = PlaceOf(card->LevelSlot()).Center() - rest;
  EXPECT_TRUE(jolt.x > 0 && jolt.y > 0);
  // The second hit and the bounce start while the first hit still displaces the card. If they took
  // that place as rest, the card would end up shifted for good.
  card->GetHit(false, false);
  card->Bounce();
  Run(1);
  EXPECT_LT((PlaceOf(card->LevelSlot()).Center() - rest).Length(), 0.01f);
}

TEST_F(CardViews, OnlyTheLastOfTwoSealsIsAcquired) {
  CardVisual* card = Big();
  std::string ended;
  card->AcquireSeal({card, [&] { ended += "a"; }});
  Run(0.2);
  // The second call comes 0.2 s into the first one and replaces it; the callback of the first is
  // dropped.
  card->AcquireSeal({card, [&] { ended += "b"; }});
  Run(2);
  EXPECT_EQ(ended, "b");
}

TEST_F(CardViews, ASkillCountsItsSuccessesUntilItMisses) {
  using enum SkillAnimate::SkillAnimateState;
  SkillContent* line = Big()->GetSkill(2);
  SkillAnimate& result = *line->SkillAnimate();
  result.Animate(SUCCESS);
  // A single success shows no counter. From the seven successes below the text becomes x7.
  EXPECT_FALSE(result._x1Text->Owner()->IsActiveInTree());
  for (int i = 0; i < 6; ++i) result.Animate(SUCCESS);
  EXPECT_TRUE(result._x1Text->Owner()->IsActiveInTree());
  EXPECT_EQ(result._x1Text->GetText(), "x7");
  // Building from its own line takes over the state but sets the count back to 1, so a copy starts
  // with one success whatever the source had reached.
  result.BuildFromOther(*line);
  EXPECT_TRUE(result.State() == SUCCESS && result.SuccessCount() == 1);
  result.Animate(MISS);
  EXPECT_EQ(result.SuccessCount(), 0);
  EXPECT_TRUE(result._missText->Owner()->IsActiveInTree());
  Run(1);
}

TEST_F(CardViews, ExperienceFollowsMessagesOnlyWhileItIsShown) {
  // The cast relies on MakeBigCard putting a CardVisualWithXp on the card.
  auto* card = static_cast<CardVisualWithXp*>(Big());
  auto build = [&](int32_t level, int32_t xp) {
    auto info = catalogue->GetCardInfoClone("101");
    std::tie(info->Level, info->Xp, info->ShouldShowXp) = std::tuple{level, xp, true};
    card->Build(info);
  };
  auto diamonds = [&] {
    std::string shown;
    for (auto& each : card->_xpContainer->_xpSlots)
      if (each->Owner()->IsActiveInTree()) shown += each->GetSprite() == sprites::Diamond(true) ? 'x' : '.';
    return shown;
  };
  EXPECT_EQ(diamonds(), "");
  build(2, 5);
  // Level 2 shows seven slots, filled from the end: 5 points give two empty and five filled ones.
  EXPECT_EQ(diamonds(), "..xxxxx");
  build(1, 1);
  auto another = std::make_shared<CardInfos>(*row);
  another->CardId = "111";
  another->Xp = 3;
  catalogue->SetCardInfos({row, another});
  // The message names another card. Its 3 points must not appear here, so the display stays at one
  // of three.
  hub.Publish(XpSlotMessage{"111"});
  EXPECT_EQ(diamonds(), "..x");
  row->Xp = 2;
  hub.Publish(XpSlotMessage{"101"});
  EXPECT_EQ(diamonds(), ".xx");
  // Level 3 shows no slots. The message that follows must not bring them back, although the row in
  // the catalogue still has level 1 and 2 points.
  build(3, 0);
  hub.Publish(XpSlotMessage{"101"});
  EXPECT_EQ(diamonds(), "");
  Run(0.02);
}

TEST_F(CardViews, ABenchCardThatIsBuiltAgainRunsOnlyItsNewAction) {
  std::string ran;
  TinyCardVisual* card = builder->TinyPlayerCardBuilder("7")
                             .AddActionOnClick({builder, [&] { ran += "old"; }})
                             .Build(MakeBenchCard, slot);
  auto next = std::make_shared<CardInfoBase>();
  next->ActionOnClick = {builder, [&] { ran += "new"; }};
  // Building again must replace the old action; adding to it would give "oldnew".
  card->Build(next);
  Tap(card);
  EXPECT_EQ(ran, "new");
  Run(0.3);
}

TEST_F(CardViews, ADeckRowLeavesUnknownCardsOutAndReportsATapOnce) {
  // Stands in for the collection screen and records what the list reports as selected.
  struct Deck : zolvek::ui::collection::card::CardProfilListBase {
    std::string selected;
    void Selected(const std::string& index) override { selected += index; }
  };
  auto* deck = engine::Make<Deck>(slot, {0, 0, 800, 210});
  deck->AddCells();
  deck->Build(Deck::CardIds{"101", "101"});
  // The id 999 is not in the catalogue, so card 101 moves up into the first cell. The second cell
  // held 101 from the build before and has to be emptied, or the taps below would report it twice.
  deck->Build(Deck::DeckCards{{999}, {101, SealState::RAGE, 2}});
  for (auto& cell : deck->_deckDisplayers) Tap(cell.get());
  EXPECT_EQ(deck->selected, "101");
  EXPECT_EQ(deck->_deckDisplayers[0]->_face->_sealLayers.Worn(), SealState::RAGE);
  EXPECT_EQ(deck->_deckDisplayers[0]->ExtraDice, 2);
  Run(0.3);
}

TEST_F(CardViews, ScaledLettersAreStretchedOnlyWhileTheirSizeChanges) {
  // A letter drawn at another size has another place in the atlas, so comparing this corner tells
  // which size was used.
  auto corner = [&] { return list.Get().vertices.back().uv; };  // tells the letter's place in the atlas
  engine::Text* plain = Figure(slot, {}, 80);
  plain->SetText("8");
  Run(0.02);
  auto large = corner();
  engine::Destroy(plain->Owner());

  ScaleToFit* fit = AddScaleToFit(engine::Group(slot, {0, 0, 100, 100}), {100, 100});
  Figure(fit->_content.get(), {}, 40)->SetText("8");
  Run(0.02);
  auto small = corner();
  // Doubling the box turns the size 40 into an effective 80. One step later the small letter is
  // still used, stretched; 0.2 s later it has been replaced by the one that the plain text of size
  // 80 used.
  fit->Owner()->SetSize({200, 200});
  Run(0.02);
  EXPECT_TRUE(corner() == small && small != large);
  Run(0.2);
  EXPECT_TRUE(corner() == large);
}

TEST_F(CardViews, EveryPageOfTheKitComesToRest) {
  for (const skin::KitPage& page : CardKitPages()) {
    SceneObject* parent = engine::Group(engine.DrawOrder().front());
    page.build(parent);
    Run(1.5);
    // A page at rest changes nothing more. An animation that runs on or a layout that keeps
    // correcting itself would raise this counter.
    uint64_t changes = engine.Changes();
    Run(0.1);
    EXPECT_EQ(engine.Changes(), changes) << page.path;
    EXPECT_TRUE(list.IsTrue()) << page.path;
    engine::Destroy(parent);
  }
  Run(0.04);
}

}  // namespace
