#include "shop/reveal/popup_card_keep_containers.hpp"

#include <algorithm>
#include <stdexcept>

#include "contracts/shop/services/i_item_service.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "shop/prize_parts.hpp"
#include "shop/reveal/card_back.hpp"
#include "shop/reveal/door_looks.hpp"
#include "shop/reveal/reward_words.hpp"
#include "skin/blocks/glory.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/label.hpp"
#include "skin/cards/dice.hpp"
#include "skin/sprites/treasures.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/sounds/play.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/items/displayer_base_item.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/shared/booster_picture.hpp"

namespace zolvek::ui::popupCardKeep {

using enum InfosPopupCardKeep::Situations;

// Within the prize's square of 1080.
static constexpr engine::Place kOneCard{190, 70, 700, 980}, kPrizePicture{300, 280, 480, 480};
static constexpr engine::Place kLowerCard{40, 232, 440, 616}, kHigherCard{600, 232, 440, 616};

// 0 when the prize is no card; a double counts as 1.
static int32_t LevelWon(const InfosPopupCardKeep& infos) {
  if (infos.Situation == EVOLUTION || infos.Situation == FUSION_LEVEL_UP)
    return WonCard(infos.LevelUpCard)->Level;
  if (infos.Situation == NEW_CARD) return WonCard(infos.BaseCard)->Level;
  return infos.Situation == FUSION_XP || infos.Situation == LEVEL_MAX_CARD ? 1 : 0;
}

void PopupCardKeepContainers::Build(const InfosPopupCardKeep& infos) {
  _instanceOneContainerCardToUnlock = nullptr;
  for (engine::SceneObject* container : _parentOfContainers->Children()) container->SetActive(false);
  _headline->ChangeDynamicKeyAndLoad(HeadlineOf(infos));
  DisplayContainer(infos);
  _levelWon = std::clamp(LevelWon(infos), 0, 3);
  engine::Color light = _levelWon == 3 || infos.Situation == HARD_CURRENCY ? skin::Glory::kViolet
                        : _levelWon == 2                                   ? skin::Glory::kAzure
                                                                           : skin::Glory::kGold;
  _glory->SetColor(light);
  _cardBack->SetColor(light);
  _endFightChestBackground->SetActive(infos.ShowCardBackGround);
  _isCardBounceAnimationOnOpenEnable = infos.IsCardBounceAnimationOnOpenPopupEnable;
}

void PopupCardKeepContainers::DisplayContainer(const InfosPopupCardKeep& infos) {
  bool hasAmount =
      infos.Situation == SOFT_CURRENCY || infos.Situation == HARD_CURRENCY || infos.Situation == SEAL;
  _amount->Owner()->SetActive(hasAmount);
  _amount->SetText(std::to_string(infos.Amount));
  _boosterContainer->Free();
  switch (infos.Situation) {
    case SOFT_CURRENCY:
      return ShowPicture(sprites::Pile(sprites::Coin(), 6));
    case HARD_CURRENCY:
      return ShowPicture(sprites::Pile(sprites::Vorn(), 3));
    case SEAL:
      _SealContainer->Build(infos.SealAmountPossessed, infos.Amount, infos.SealCostToApply);
      return ShowPicture(sprites::SealMedal(int(infos.SealType)));
    case DICE_SAVER:
      return ShowPicture(sprites::DiceSaver());
    case BOOSTER:
      return ShowBoosterPicture(*_boosterContainer, infos.BoosterId);
    case CONTENT_PACK:
      return _boosterContainer->SetImage("contents_packs", std::to_string(infos.ContentPackId),
                                         infos.Revision);
    case ITEM:
      return ShowItem(infos);
    case DICE_GAIN:
      ShowOneCard(infos.BaseCard);
      _die->SetAsLastSibling();
      return _die->SetActive(true);
    case EVOLUTION:
    case FUSION_LEVEL_UP:
      return ShowTwoCards(infos);
    case NEW_CARD:
    case LEVEL_MAX_CARD:
    case FUSION_XP:
      return ShowOneCard(infos.BaseCard);
    case ERROR:
      return;  // a popup tells it
  }
}

void PopupCardKeepContainers::ShowPicture(std::shared_ptr<engine::Sprite> sprite) {
  _picture->SetSprite(std::move(sprite));
  _picture->Owner()->SetActive(true);
}

void PopupCardKeepContainers::ShowItem(const InfosPopupCardKeep& infos) {
  auto item = system::Get<AshvarKradel::item::IItemService>()->GetBaseItemWithId(infos.ItemId);
  if (item->Id() != infos.ItemId) return ShowUnknownItem(infos.ItemId);
  _itemDisplayer->FillWithItem(*item);
  _itemDisplayer->Show();
  _itemCount->SetText("x" + std::to_string(infos.Amount));
}

void PopupCardKeepContainers::ShowUnknownItem(AshvarKradel::item::IdBaseItem id) {
  engine::LogError("there is no item " + std::to_string(id.Value));
  _headline->ChangeDynamicKeyAndLoad(HeadlineOf({.Situation = CONTENT_PACK}));
  ShowPicture(sprites::ClosedBox());
}

static card::CardVisual* AddWonCard(engine::Parent parent, engine::Place place) {
  return engine::Instantiate(card::MakeBigCard, parent, place);
}

static std::shared_ptr<card::CardInfo> WithExperience(const std::string& cardId) {
  auto card = WonCard(cardId);
  card->ShouldShowXp = true;
  return card;
}

void PopupCardKeepContainers::ShowOneCard(const std::string& cardId) {
  auto card = WithExperience(cardId);
  if (!_cardSimpleContainer) _cardSimpleContainer = AddWonCard(_parentOfContainers.get(), kOneCard);
  _cardSimpleContainer->Owner()->SetActive(true);
  _cardSimpleContainer->Build(card);
  _cardSimpleContainer->ToggleDescriptionRaycast(true);
  _instanceOneContainerCardToUnlock = _cardSimpleContainer;
}

void PopupCardKeepContainers::ShowTwoCards(const InfosPopupCardKeep& infos) {
  if (!_currentCardLevelUpContainer) {
    _currentCardLevelUpContainer = AddWonCard(_twoCards.get(), kLowerCard);
    _cardToUnlockLevelUpContainer = AddWonCard(_twoCards.get(), kHigherCard);
  }
  _twoCards->SetActive(true);
  PlaceTwoCards(0);
  _currentCardLevelUpContainer->Build(WithExperience(infos.BaseCard));
  _cardToUnlockLevelUpContainer->Build(WonCard(infos.LevelUpCard));
}

// ---- it comes

// The better the card, the longer it keeps the player waiting.
float PopupCardKeepContainers::SecondsUntilPrize() const {
  return _levelWon > 0 ? 0.4f + 0.3f * float(_levelWon) : 0;
}

void PopupCardKeepContainers::Open() {
  StopRoutines();
  _glare->Go(false);
  StartRoutine(BringPrize());
}

engine::Routine PopupCardKeepContainers::BringPrize() {
  _headlineArrival->Come(SecondsUntilPrize() + 0.1f);
  _cardBack->Owner()->SetActive(false);
  if (_levelWon > 0) {
    _prize->SetAlpha(0);
    engine::Routine turning = _cardBack->Turn(SecondsUntilPrize());
    co_await turning;
  }
  _prize->SetAlpha(1);
  Shine(_levelWon > 1);
  if (_SealContainer->Owner()->IsActive()) _SealContainer->CountUpIn(0.7f);
  if (!_isCardBounceAnimationOnOpenEnable) co_return;
  co_await engine::Seconds(0.4);
  if (_instanceOneContainerCardToUnlock) _instanceOneContainerCardToUnlock->Bounce();
}

void PopupCardKeepContainers::Shine(bool withFanfare) {
  using system::sounds::SoundsType;
  _glory->Play();
  system::sounds::Play(withFanfare ? SoundsType::VICTORY_MUSIC : SoundsType::CRISTAL_MUSIC);
}

// ---- it is taken

void PopupCardKeepContainers::PlaceTwoCards(float joined) {
  auto moved = [&](engine::Place place) {
    place.x += ((kLowerCard.x + kHigherCard.x) / 2 - place.x) * joined;
    return place;
  };
  engine::SetPlace(_currentCardLevelUpContainer->Owner(), moved(kLowerCard));
  engine::SetPlace(_cardToUnlockLevelUpContainer->Owner(), moved(kHigherCard));
}

// They back away a little, then meet.
engine::Routine PopupCardKeepContainers::JoinTwoCards() {
  constexpr float kSeconds = 0.4f;
  for (float done = 0; done < 1; done += float(engine::Now().delta) / kSeconds) {
    PlaceTwoCards(done * done * (2.7f * done - 1.7f));
    co_await engine::NextFrame();
  }
  PlaceTwoCards(1);
}

void PopupCardKeepContainers::ShowRaisedCard(const std::string& cardId) {
  _twoCards->SetActive(false);
  ShowOneCard(cardId);
  _glare->Go(false);
  Shine(true);
}

void PopupCardKeepContainers::StartAnimateShrinkDownAndMoveToTopCard() {
  if (!_instanceOneContainerCardToUnlock) return;
  _die->SetActive(false);
  _instanceOneContainerCardToUnlock->ShrinkDownAndMoveToTop();
  _headlineArrival->Go(false);
}

// ---- the scene

static void DrawPedestal(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Glow(r.Center(), {r.width / 2, r.height / 2}, engine::Rgb(0xFFD873, 22));
}

static void AddArrow(engine::Parent twoCards) {
  auto* medal = skin::Surface(twoCards, {488, 488, 104, 104}, look::Medal);
  skin::MakeIcon(medal, {32, 28, 46, 46}, symbol::Next);
}

static engine::SceneObject* AddWonDie(engine::Parent prize) {
  auto* die = engine::Make<engine::Image>(prize, {760, 430, 250, 250});
  die->SetSprite(sprites::Die(dice::Face::Rolling));
  loot::MakePrizeAmount(die, {70, 170, 220, 130})->SetText("+1");
  return die->Owner();
}

void PopupCardKeepContainers::AddParts() {
  _endFightChestBackground = skin::Surface(this, {-100, 700, 1280, 500}, DrawPedestal)->Owner();
  _glory = skin::MakeGlory(this, {-160, -160, 1400, 1400});
  engine::SceneObject* prize = engine::Group(this, {}, "prize");
  _glory->_prize = _parentOfContainers = prize;
  _prize = prize->Add<engine::CanvasGroup>();

  _picture = engine::Make<engine::Image>(prize, kPrizePicture);
  _amount = loot::MakePrizeAmount(prize, {140, 790, 800, 130});
  _SealContainer = loot::MakeFragmentsHeld(prize, {240, 950, 600, 64});
  _boosterContainer = MakeAsyncSprite(prize, {240, 240, 600, 600});
  _itemDisplayer = collection::items::MakeBaseItem(prize, kPrizePicture);
  _itemCount = loot::MakePrizeAmount(_itemDisplayer.get(), {310, 370, 240, 130});
  _die = AddWonDie(prize);
  _twoCards = engine::Group(prize);
  AddArrow(_twoCards.get());
  _cardBack = engine::Make<CardBack>(this, kOneCard);
  _headlineArrival = loot::MakeArrival(this);
  _headline = DynamicText(loot::MakePrizeHeadline(_headlineArrival.get(), {40, -90, -40, 100}));
  _glare = loot::MakeArrival(this);
  skin::Surface(_glare.get(), {-1260, -1260, 3600, 3600}, Glare);
}

}  // namespace zolvek::ui::popupCardKeep
