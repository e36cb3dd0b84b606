#include "shop/reveal/popup_card_keep_containers.hpp"

#include <stdexcept>

#include "contracts/shop/services/i_item_service.hpp"
#include "engine/ui/image.hpp"
#include "shop/loot/prize_parts.hpp"
#include "shop/reveal/reward_words.hpp"
#include "skin/blocks/glory.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/label.hpp"
#include "skin/sprites/treasures.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/items/displayer_base_item.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/shared/booster_picture.hpp"

namespace zolvek::ui::popupCardKeep {

using enum InfosPopupCardKeep::Situations;

// Within the prize's square of 1080.
static constexpr engine::Place kOneCard{220, 92, 640, 896}, kPrizePicture{330, 330, 420, 420};

void PopupCardKeepContainers::Build(const InfosPopupCardKeep& infos) {
  _instanceOneContainerCardToUnlock = nullptr;
  for (engine::SceneObject* container : _parentOfContainers->Children()) container->SetActive(false);
  DisplayContainer(infos);
  _headline->ChangeDynamicKeyAndLoad(HeadlineOf(infos));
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
    case EVOLUTION:
    case FUSION_LEVEL_UP:
      return ShowTwoCards(infos);
    default:
      return ShowOneCard(infos);
  }
}

void PopupCardKeepContainers::ShowPicture(std::shared_ptr<engine::Sprite> sprite) {
  _picture->SetSprite(std::move(sprite));
  _picture->Owner()->SetActive(true);
}

void PopupCardKeepContainers::ShowItem(const InfosPopupCardKeep& infos) {
  auto item = system::Get<AshvarKradel::item::IItemService>()->GetBaseItemWithId(infos.ItemId);
  if (!item) throw std::runtime_error("there is no item " + std::to_string(infos.ItemId.Value));
  _itemDisplayer->FillWithItem(*item);
  _itemDisplayer->Show();
  _itemCount->SetText("x" + std::to_string(infos.Amount));
}

static card::CardVisual* AddWonCard(engine::Parent parent, engine::Place place) {
  return engine::Instantiate(card::MakeBigCard, parent, place);
}

static std::shared_ptr<card::CardInfo> WithExperience(const std::string& cardId) {
  auto card = WonCard(cardId);
  card->ShouldShowXp = true;
  return card;
}

void PopupCardKeepContainers::ShowOneCard(const InfosPopupCardKeep& infos) {
  auto card = WithExperience(infos.BaseCard);
  if (!_cardSimpleContainer) _cardSimpleContainer = AddWonCard(_parentOfContainers.get(), kOneCard);
  _cardSimpleContainer->Owner()->SetActive(true);
  _cardSimpleContainer->Build(card);
  _cardSimpleContainer->ToggleDescriptionRaycast(true);
  _instanceOneContainerCardToUnlock = _cardSimpleContainer;
}

void PopupCardKeepContainers::ShowTwoCards(const InfosPopupCardKeep& infos) {
  if (!_currentCardLevelUpContainer) {
    _currentCardLevelUpContainer = AddWonCard(_twoCards.get(), {40, 232, 440, 616});
    _cardToUnlockLevelUpContainer = AddWonCard(_twoCards.get(), {600, 232, 440, 616});
  }
  _twoCards->SetActive(true);
  _currentCardLevelUpContainer->Build(WithExperience(infos.BaseCard));
  _cardToUnlockLevelUpContainer->Build(WonCard(infos.LevelUpCard));
}

void PopupCardKeepContainers::Open() {
  _glory->Play();
  if (_SealContainer->Owner()->IsActive()) _SealContainer->CountUpIn(0.7f);
  StopRoutines();
  if (_isCardBounceAnimationOnOpenEnable) StartRoutine(BounceOnceItIsThere());
}

engine::Routine PopupCardKeepContainers::BounceOnceItIsThere() {
  co_await engine::Seconds(0.4);
  if (_instanceOneContainerCardToUnlock) _instanceOneContainerCardToUnlock->Bounce();
}

void PopupCardKeepContainers::StartAnimateShrinkDownAndMoveToTopCard() {
  if (_instanceOneContainerCardToUnlock) _instanceOneContainerCardToUnlock->ShrinkDownAndMoveToTop();
}

// ---- the scene

static void DrawPedestal(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Glow(r.Center(), {r.width / 2, r.height / 2}, engine::Rgb(0xFFD873, 22));
}

static void AddArrow(engine::Parent twoCards) {
  auto* medal = skin::Surface(twoCards, {488, 488, 104, 104}, look::Medal);
  skin::MakeIcon(medal, {32, 28, 46, 46}, symbol::Next);
}

void PopupCardKeepContainers::AddParts() {
  _endFightChestBackground = skin::Surface(this, {-100, 700, 1280, 500}, DrawPedestal)->Owner();
  _glory = skin::MakeGlory(this, {-160, -160, 1400, 1400});
  engine::SceneObject* prize = engine::Group(this, {}, "prize");
  _glory->_prize = _parentOfContainers = prize;

  _picture = engine::Make<engine::Image>(prize, kPrizePicture);
  _amount = loot::MakePrizeAmount(prize, {140, 790, 800, 130});
  _SealContainer = loot::MakeFragmentsHeld(prize, {240, 950, 600, 64});
  _boosterContainer = MakeAsyncSprite(prize, {240, 240, 600, 600});
  _itemDisplayer = collection::items::MakeBaseItem(prize, kPrizePicture);
  _itemCount = loot::MakePrizeAmount(_itemDisplayer.get(), {270, 310, 240, 130});
  _twoCards = engine::Group(prize);
  AddArrow(_twoCards.get());
  _headline = DynamicText(loot::MakePrizeHeadline(this, {40, -70, -40, 100}));
}

}  // namespace zolvek::ui::popupCardKeep
