/*
 * Builds the two whole forms of a card from shared pieces: the paper with skills, its explained
 * copy, the tappable face, the effects and the motions. Each form makes its parts from back to
 * front and stores them in the view, where Build and the taps find them again. Whatever belongs to
 * the face moves with a blow; the fight card's sheet hangs on the body beside it and stays still.
 * In the fight card, ShowSheet chooses between the sheet and the short skills on the face, and
 * MakeRoomForPaper then arranges the face to match.
 */
#include "ui/cards/views/full_cards.hpp"

#include "engine/controls/button.hpp"
#include "engine/layout/fitters.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/mask.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/effects.hpp"
#include "ui/animation/kinds/animate_in_out.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"
#include "ui/animation/usual.hpp"
#include "ui/cards/buffs/buff_list.hpp"
#include "ui/cards/items/item_list.hpp"
#include "ui/cards/parts/acquired_panel.hpp"
#include "ui/cards/parts/card_picture.hpp"
#include "ui/cards/parts/card_xp_container.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/skill_content.hpp"

namespace zolvek::ui::card {

using engine::Font;
using engine::Group;
using engine::SceneObject;

// The paper heights and the short lines are laid out for this number, so a change here needs new
// measures there too.
static constexpr int kSkillLines = 3;

// ---- what both forms have

static engine::Graphic* OnTap(SceneObject* object, CardVisual* card, std::function<void()> action) {
  // The graphic gives a bare group an area that can be hit. It is returned so that a caller can
  // keep it, as MakePaper does for the skills.
  auto* catcher = object->Add<engine::Graphic>();
  object->Add<engine::Button>()->_clicked.Add(card, std::move(action));
  return catcher;
}

// Takes a child out of its parent's layout. Without this, the vertical layout of the big
// description would stack the emblem or the title among the skill lines.
static void StandsApart(Parent child) {
  engine::Add<engine::LayoutElement>(child)->SetIgnored(true);
}

namespace {
// One look serves the paper and its explained copy, so the two lie exactly over each other until
// the copy grows. The height of the place must hold the padding and all lines.
struct PaperLook {
  Place place;
  sprites::Picture sprite;
  engine::Padding padding;  // around the lines
  float lineHeight;
  bool hasTitle;
};
}  // namespace

static CardVisual::SkillLines MakeSkillLines(SceneObject* parent, const PaperLook& look, bool isBig) {
  parent->Add<engine::VerticalLayout>()->SetPadding(look.padding);
  // What the side paddings leave: 610 - 29 - 29 = 552 on the big card, 684 - 34 - 34 = 616 on the
  // sheet.
  float width = look.place.w - look.padding.left - look.padding.right;
  CardVisual::SkillLines lines;
  for (int i = 0; i < kSkillLines; ++i)
    lines.emplace_back(MakeSkillLine(parent, {width, look.lineHeight, i > 0 || look.hasTitle, isBig}));
  return lines;
}

// The skills, and in their place the acquired panel.
static SceneObject* MakePaper(CardVisual* card, Parent parent, const PaperLook& look) {
  // The skills and the acquired panel are siblings on the paper, so either can be hidden without
  // the other. A tap on the skills opens the big description, and one on the panel puts the panel
  // away.
  SceneObject* paper = Layer(parent, look.place, look.sprite)->Owner();
  SceneObject* footer = Group(paper, {}, "skills");
  card->_footer = footer;
  card->_skillContents = MakeSkillLines(footer, look, false);
  card->_bigDescriptionButtonToActiveOrNot =
      OnTap(footer, card, [card] { card->ToggleBigDescription(true); });
  auto [left, top, right, bottom] = look.padding;
  // Negative values are insets from the right and lower edges. For the big card this gives {29,
  // 66, -29, -32}.
  card->_acquiredPanel = MakeAcquiredPanel(paper, {left, top + 8, -right, -bottom});
  OnTap(card->_acquiredPanel->Owner(), card, [card] { card->HideAcquiredSeal(); });
  return paper;
}

// The same paper over it, growing upward with what the skills have to say.
static SceneObject* MakeBigDescription(CardVisual* card, Parent parent, const PaperLook& look) {
  Place place = look.place;
  // With the lower edge held, the height that the fitter adds goes upward over the picture and not
  // out of the card.
  place.keep = engine::Bottom;
  SceneObject* paper = Layer(parent, place, look.sprite)->Owner();
  paper->SetName("big description");
  card->_bigDescription = paper;
  card->_descriptionSkillContents = MakeSkillLines(paper, look, true);
  paper->Add<engine::ContentSizeFitter>();
  OnTap(paper, card, [card] { card->ToggleBigDescription(false); });
  // It waits hidden until a tap on the skills asks for it; a tap on itself hides it again.
  paper->SetActive(false);
  return paper;
}

// The seal changes when it ends, and so in full light.
static sprites::Frames SealBurstUpToItsFlash() {
  sprites::Frames burst = sprites::SealBurst();
  // Keeps the first two fifths, rounded down: of 12 pictures 4 remain. The multiplication must
  // come first, since 2 / 5 alone is 0 in whole numbers.
  burst.pictures.resize(burst.pictures.size() * 2 / 5);
  burst.seconds = 0.45f;
  return burst;
}

// Places are given as shares of the face, so both forms can use them; the side is a share of the
// width. On a face of 300 x 420, square(0.42, 0.48, 1.2) is centred at 126, 201.6 with a side of
// 360. The buff list must exist already, because it receives the effect here.
static void AddEffects(CardVisual* card, SceneObject* face, float wordsY) {
  engine::Vector2 size = face->Size();
  auto square = [&](float x, float y, float side) {
    return Group(face, Around(size.x * x, size.y * y, size.x * side));
  };
  card->_buffEffect = face->Add<BuffEffect>();
  card->_buffEffect->_parentFxBuff = square(0.5f, 0.45f, 1);
  card->_buffList->_buffEffect = card->_buffEffect;
  card->_acquiredSealAnimate = animate::BuildFrames(face, SealBurstUpToItsFlash());
  card->_attackSwordParentLeftPosition = square(0.42f, 0.48f, 1.2f);
  card->_attackSwordParentRightPosition = square(0.58f, 0.48f, 1.2f);
  card->_attackFistRightPosition = square(0.55f, 0.45f, 0.8f);
  card->_attackAmountParentPosition = square(0.5f, 0.42f, 1);
  card->_genericBuffOnCardParent = square(0.5f, wordsY, 1);
}

// The face takes the blows; the body, with all that belongs to the card, leaves.
static void AddMotions(CardVisual* card, SceneObject* body, SceneObject* face) {
  auto* bounce = face->Add<animate::scale::AnimateScaleUIInOut>();
  bounce->_toAnimate = face;
  bounce->_finalMaxScale = {1.08f, 1.08f, 1};
  bounce->_timeAnimationIn = 0.1f;
  bounce->_timeAnimationOut = 0.18f;
  card->_bounceAnimation = bounce;

  card->_getHitAnimatiion = face->Add<animate::translate::AnimateTranslateUI>();
  card->_getHitAnimatiion->_toAnimate = face;
  card->_getHitAnimatiion->_timeAnimation = 0.16f;
  card->_getHitAnimatiion->_ease = ease::ThereAndBack();

  auto* shrink = body->Add<animate::scale::AnimateScale>();
  shrink->_toAnimate = body;
  shrink->_maxScale = {0, 0, 1};
  auto* rise = body->Add<animate::translate::AnimateTranslateUI>();
  rise->_toAnimate = body;
  // The way up is one full body height: 896 for the big card, 420 for the fight card.
  rise->_finalTranslate = {0, body->Size().y};
  // Both leaving motions keep their end state. If they went back, the card would stand in its
  // place again after it had left.
  shrink->_goBackToInitialPositionAtEnd = rise->_goBackToInitialPositionAtEnd = false;
  card->_shrinkDownAnimation = shrink;
  card->_translateToTopAnimation = rise;
}

// The face is a child of the body, so the bounce and the hit add to whatever the body does without
// disturbing it.
static SceneObject* MakeFace(CardVisual* card, SceneObject* body) {
  SceneObject* face = Group(body, {}, "face");
  OnTap(face, card, [card] { card->ClicOnCard(); });
  AddMotions(card, body, face);
  return face;
}

// ---- the big card

// On the upper edge of the paper.
static FightAmount* MakeBigAttack(Parent parent, float x, float y, SealLayers& layers) {
  FightAmount* attack = MakeFightAmount(parent, Around(x, y, 208, 110), layers);
  // The emblem is 208 wide and the dice begin at 222, so they stand to its right.
  attack->_extraDice = MakeExtraDice(attack, {222, 62, 160, 52});
  attack->_extraDice->SetColor(palette::kInk);
  attack->_extraDice->SetEdge({}, 0);
  return attack;
}

CardVisual* MakeBigCard(Parent parent, const Place& place) {
  // The height is used up exactly: 58 above, three lines of 86 and 32 below make 348. A change to
  // one of these needs a change to another.
  const PaperLook look{{15, 533, 610, 348}, sprites::CardPaper(), {29, 58, 29, 32}, 86, false};
  auto* card = engine::Make<CardVisualWithXp>(parent, place, "card");
  SealLayers& layers = card->_sealLayers;
  SceneObject* face = MakeFace(card, AddCardBody(card, {640, 896}));

  layers.Add(face, {}, sprites::BigGround);
  // The mask ends at 535, two below the upper edge of the paper, so no gap shows between them. The
  // picture is taller than the mask and is moved up by 104, which leaves its part from 104 to 624
  // in sight.
  card->_picture = MakeCardPicture(engine::Make<engine::Mask>(face, {15, 15, 610, 520}), {0, -104, 610, 854});
  Layer(face, {15, 15, 610, 150}, sprites::Shade(true));
  // They end above the paper of three explained skills.
  for (size_t type = 0; type < card->_agregatIcons.size(); ++type)
    card->_agregatIcons[type] = Layer(face, Around(68, 172 + 76 * float(type), 70));
  card->_buffList = MakeBuffList(face, {122, 134, 76, 340});
  card->_itemList = MakeItemList(face, {512, 146, 96, 340});

  MakePaper(card, face, look);
  card->_fightAmount = MakeBigAttack(face, 320, 533, layers);
  // This emblem is a child of the description, whose paper begins at 15, 533. So 305, 0 there is
  // the same spot as 320, 533 on the face, and the emblem covers the first one until the paper
  // grows and lifts it.
  card->_descriptionFightAmount = MakeBigAttack(MakeBigDescription(card, face, look), 305, 0, layers);
  StandsApart(card->_descriptionFightAmount.get());

  layers.Add(face, {}, sprites::BigFrame);
  card->_level = layers.AddLevel(face, Around(58, 62, 138));
  card->_cardName = {CardName(face, {130, 30, -130, 72}, Font::Black, 52)};
  card->_cardName[0]->SetSmallest(0.62f);
  Place experience = Around(320, 890, 56);
  experience.keep = engine::Center;
  card->_xpContainer = MakeCardXp(face, experience, layers);
  AddEffects(card, face, 0.22f);
  return card;
}

// ---- the card of a fight

static constexpr float kFightWidth = 300, kSheetWidth = 684, kSheetGap = 32;
static constexpr float kShortLine = 40;

// They are counted from 1, upward from the strength.
static float ShortLineTop(int line) {
  return 357 - kShortLine * float(line);
}

// The left sheet runs from -716 to -32 and the right one starts at 332. None gets the right place
// too, which doesn't matter because the sheet is hidden then.
static Place PlaceOfSheet(FightCardVisual::Sheet side) {
  float x = side == FightCardVisual::Sheet::Left ? -kSheetGap - kSheetWidth : kFightWidth + kSheetGap;
  return {x, 14, kSheetWidth, 366};
}

// Centres are 62 apart for symbols of 54. The first one begins at 471, just past the title, which
// ends at 464.
static Place PlaceOnSheet(size_t agregatType) {
  return Around(498 + 62 * float(agregatType), 50, 54);
}

// The order counts: the short skills read the card that the base has stored, and the room for the
// paper depends on how many lines they take.
void FightCardVisual::Build(std::shared_ptr<CardInfoBase> card) {
  CardVisual::Build(std::move(card));
  BuildShortSkills();
  MakeRoomForPaper();
}

void FightCardVisual::BuildShortSkills() {
  auto& skills = CardInfo()->Skills;
  _shortLines = 0;
  for (size_t i = 0; i < _shortSkills.size(); ++i) {
    bool isShown = i < skills.size() && skills[i].IsShown;
    _shortSkills[i]->Owner()->SetActive(isShown);
    if (!isShown) continue;
    // This is the position of the last shown skill, not the number of shown ones. If only the
    // first and the third are shown it is 3, and the paper reaches up behind the empty line
    // between them.
    _shortLines = int(i) + 1;
    auto* line = _shortSkills[i]->Get<engine::Text>();
    line->SetStyle({Font::Bold, IsSmall ? 38.f : 31.f, palette::kInk});
    line->SetAlign(IsSmall ? engine::Align::Center : engine::Align::Left);
    std::string dice = IsSmall ? "" : skills[i].Dices + " ";
    _shortSkills[i]->ChangeDynamicTextWithoutKey(dice + skills[i].LittleDescription,
                                                 {std::to_string(skills[i].Value)});
  }
}

// The picture rises with the paper, so that its emblem stays in sight.
void FightCardVisual::MakeRoomForPaper() {
  bool hasPaper = _side == Sheet::None;
  // With three lines the paper starts at 237 - 8 = 229, with none at 349.
  float paper = ShortLineTop(_shortLines) - 8;
  SetPlace(_shortPaper.get(), {9, paper, -9, -9});
  // Each short line lifts the picture by 12, so three lift it by 36; its height stays 402. With a
  // sheet it returns to 0.
  SetPlace(_picture->Owner(), {0, hasPaper ? -12 * float(_shortLines) : 0, 0, 402});
  // The extra dice sit right on the paper's upper edge, at 183 for three lines, or near the top of
  // the card when the sheet is out.
  SetPlace(_fightAmount->_extraDice->Owner(), {160, hasPaper ? paper - 46 : 22, 122, 46});
}

// It is one and the same symbol, with whatever the tutorial has laid over it.
void FightCardVisual::PutGuildOn(bool sheet) {
  // The parent changes first, because the place that follows is measured in the new parent.
  GuildSlot()->SetParent(sheet ? ClassSlot()->Parent() : _icons->Owner(), false);
  SetPlace(GuildSlot(),
           sheet ? PlaceOnSheet(size_t(cardRetriever::AgregatType::GUILD)) : Around(32, 400, 64));
}

void FightCardVisual::ShowSheet(Sheet side) {
  bool isShown = side != Sheet::None;
  SetPlace(_sheet->Owner(), PlaceOfSheet(side));
  _sheet->Owner()->SetActive(isShown);
  _nameOnCard->SetActive(!isShown);
  PutGuildOn(isShown);
  _icons->SetTakesTaps(isShown);
  // The exchange stores the new side and hands back the former one, so the sheet fades in only
  // when it appears or changes sides; showing the same side again doesn't make it blink.
  // MakeRoomForPaper reads the stored side, so it has to come afterwards.
  if (std::exchange(_side, side) != side && isShown) _sheetFade->Animate();
  MakeRoomForPaper();
}

static engine::Text* SheetTitle(SceneObject* paper) {
  return skin::Label(paper, {34, 14, 430, 72}, {Font::Black, 42, palette::kInk});
}

static void MakeSheet(FightCardVisual* card, SceneObject* body) {
  // Here too the height is used up: 92 + 3 x 86 + 16 = 366. The larger upper padding leaves room
  // for title and symbols.
  const PaperLook look{{0, 0, kSheetWidth, 366}, sprites::SkillSheet(), {34, 92, 34, 16}, 86, true};
  card->_sheet =
      engine::Make<engine::CanvasGroup>(body, PlaceOfSheet(FightCardVisual::Sheet::Right), "sheet");
  card->_sheetFade = usual::FadeIn(card->_sheet->Owner(), 0.2f);

  SceneObject* paper = MakePaper(card, card->_sheet.get(), look);
  card->_cardName.emplace_back(SheetTitle(paper));
  for (size_t type = 0; type < card->_agregatIcons.size(); ++type)
    card->_agregatIcons[type] = Layer(paper, PlaceOnSheet(type));
  card->_cardName.emplace_back(SheetTitle(MakeBigDescription(card, card->_sheet.get(), look)));
  // The title was just added to a paper with a vertical layout and must not become one of its
  // lines.
  StandsApart(card->_cardName.back().get());
}

static void DrawShortPaper(engine::Painter& painter, engine::Rect r, engine::State) {
  engine::Color clear = palette::kBlack.WithAlpha(0), shade = palette::kBlack.WithAlpha(0.35f);
  // A shadow of 10 above the paper, outside its own rectangle, from clear at the top to 35 percent
  // black at the edge.
  painter.Fill({r.x, r.y - 10, r.width, 10}, clear, clear, shade, shade);
  painter.Fill(r, palette::kPaper, palette::kPaper, palette::kPaperLow, palette::kPaperLow);
}

// A big card in small: its name above, and its skills on paper, from the strength upward.
static void MakeNameAndShortSkills(FightCardVisual* card, SceneObject* face) {
  SceneObject* all = Group(face);
  card->_nameOnCard = all;
  Layer(all, {9, 9, -9, 100}, sprites::Shade(true));
  card->_cardName.emplace_back(CardName(all, {78, 16, -16, 52}, Font::Heavy, 40));
  card->_cardName.back()->SetSmallest(0.75f);
  engine::Shape* paper = skin::Surface(all, {}, DrawShortPaper);
  // Taps pass through the paper to the face, which treats them as taps on the card.
  paper->SetTakesTaps(false);
  card->_shortPaper = paper->Owner();
  // Counting from 1 fits ShortLineTop and puts the first skill lowest, next to the emblem. The
  // style stays empty here because BuildShortSkills sets it, depending on IsSmall.
  for (int i = 1; i <= kSkillLines; ++i) {
    engine::Text* skill = skin::Label(all, {20, ShortLineTop(i), -18, kShortLine}, {});
    skill->SetSmallest(0.6f);
    card->_shortSkills.emplace_back(DynamicText(skill));
  }
}

FightCardVisual* MakeFightCard(Parent parent, const Place& place) {
  auto* card = engine::Make<FightCardVisual>(parent, place, "card");
  SealLayers& layers = card->_sealLayers;
  SceneObject* body = AddCardBody(card, {kFightWidth, 420});
  // The sheet hangs on the body, not on the face, so hits and bounces don't shake it.
  MakeSheet(card, body);
  SceneObject* face = MakeFace(card, body);

  layers.Add(face, {}, sprites::SmallGround);
  card->_picture = MakeCardPicture(engine::Make<engine::Mask>(face, {9, 9, -9, -9}), {});
  Layer(face, {9, 270, -9, -9}, sprites::Shade(false));
  MakeNameAndShortSkills(card, face);
  layers.Add(face, {}, sprites::SmallFrame);
  card->_level = layers.AddLevel(face, Around(38, 41, 84));

  // The icons have a group of their own so that ShowSheet can turn their taps on and off together.
  card->_icons = engine::Make<engine::CanvasGroup>(face);
  card->_buffList = MakeBuffList(card->_icons.get(), {6, 98, 60, 250});
  card->_itemList = MakeItemList(card->_icons.get(), {230, 70, 54, 230});
  card->_fightAmount = MakeFightAmount(face, Around(150, 410, 164, 86), layers);
  // The dice belong to the face and not to the emblem, since MakeRoomForPaper places them in the
  // measures of the face.
  card->_fightAmount->_extraDice = MakeExtraDice(face, {160, 22, 122, 46});
  AddEffects(card, face, 0.76f);  // words float up from under the emblem
  // This must come last: it touches the sheet, the name, the icons, the picture and the extra
  // dice. The side is None already, so nothing fades.
  card->ShowSheet(FightCardVisual::Sheet::None);
  return card;
}

}  // namespace zolvek::ui::card
