#include "ui/shared/loot_box_displayer.hpp"

#include "data/cards/i_card_service.hpp"
#include "engine/controls/button.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/treasures.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_in_out.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/small_card.hpp"
#include "ui/shared/booster_picture.hpp"

namespace zolvek::ui::loot {

namespace translate = extension::runtime::ui::animate::translate;

static constexpr float kToMiddleSeconds = 0.3f, kSpinSeconds = 0.2f;

// ---- what it shows

void LootBoxDisplayer::Build(int32_t slot, const LootBox& lootBox) {
  _slot = slot;
  _loot = lootBox.Loot;
  _amount->SetText(std::to_string(_loot.Amount));
  _amount->Owner()->Parent()->SetActive(_loot.IsAmountShown);
  SetupLootPicture();
  SetOpen(true, true);
  ShowLootBox();
}

static int32_t VersionOfSeal(int32_t seal) {
  auto& seals = system::Get<AshvarKradel::Contents::ICardService>()->CardSeals();
  return seals.contains(seal) ? seals.at(seal).Version : 1;
}

void LootBoxDisplayer::SetupLootPicture() {
  bool isCurrency = _loot.Type == LootType::HARD || _loot.Type == LootType::SOFT;
  auto pile = sprites::Pile(_loot.Type == LootType::HARD ? sprites::Vorn() : sprites::Coin(), 3);
  SetupIcon(isCurrency && _loot.IsAmountShown ? pile : nullptr);

  auto card = _loot.Type == LootType::CARD
                  ? cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(_loot.Id)
                  : nullptr;
  _cardSimpleContainer->Owner()->SetActive(bool(card));
  if (card) _cardSimpleContainer->Show(*card);

  _lootIconLoader->Free();
  if (_loot.Type == LootType::BOOSTER) {
    engine::SetPlace(_lootIconLoader->Owner(), {35, -6, 230, 230});
    ShowBoosterPicture(*_lootIconLoader, _loot.IdAsNumber());
  } else if (_loot.Type == LootType::SEAL) {
    engine::SetPlace(_lootIconLoader->Owner(), {80, 52, 140, 140});
    _lootIconLoader->SetImage("maquette", _loot.Id + ".png", VersionOfSeal(_loot.IdAsNumber()));
  }
}

void LootBoxDisplayer::SetupIcon(std::shared_ptr<engine::Sprite> sprite) {
  _lootIcon->Owner()->SetActive(sprite != nullptr);
  _lootIcon->SetSprite(std::move(sprite));
}

void LootBoxDisplayer::SetOpen(bool isOpen, bool showsLoot) {
  _isBoxOpen = isOpen;
  _button->SetInteractable(!isOpen);
  _boxImage->SetSprite(isOpen ? sprites::OpenBox() : sprites::ClosedBox());
  _lootParts->SetActive(showsLoot);
  UpdatePrice(_isBoxFree);
}

void LootBoxDisplayer::SetupPrice(int32_t price) {
  _price = price;
  SetBoxFree();
}

void LootBoxDisplayer::UpdatePrice(bool isBoxFree) {
  _isBoxFree = isBoxFree;
  _caption->SetActive(!_isBoxOpen);
  if (isBoxFree)
    _openBoxText->ChangeDynamicKeyAndLoad("_BOX_FREE", "Gratuit");
  else
    _openBoxText->ChangeDynamicKeyAndLoad("_PRICE_VORN", "{0} [vorn]", {std::to_string(_price)});
}

// ---- closing and opening

void LootBoxDisplayer::CloseLootBox() {
  if (_isBoxOpen) SetOpen(false, false);
}

void LootBoxDisplayer::AnimateIn() {
  _animateInOut->AnimateIn(false);
}

void LootBoxDisplayer::AnimateOut() {
  _animateInOut->AnimateOut();
}

void LootBoxDisplayer::AnimateRotate() {
  _animateRotate->Animate();
}

engine::Routine LootBoxDisplayer::Spin(engine::Vector2 toMiddle) {
  _caption->SetActive(false);
  _animateInOut->_finalTranslate = toMiddle;
  AnimateIn();
  co_await engine::Seconds(kToMiddleSeconds);
  _boxImage->SetSprite(sprites::WhirlingBox());
  _boxImage->Owner()->SetLocalScale({2, 2, 1});
  AnimateRotate();
  co_await engine::Seconds(kSpinSeconds);
  _boxImage->Owner()->SetLocalScale({1, 1, 1});
  SetOpen(_isBoxOpen, false);
  _caption->SetActive(false);  // they would lie on one another
  AnimateOut();
  co_await engine::Seconds(kToMiddleSeconds);
  UpdatePrice(_isBoxFree);
}

void LootBoxDisplayer::TryOpenLootBox() {
  if (_isBoxFree)
    OpenLootBox();
  else
    ShowPopupApprove();
}

// What it really holds is the server's to say.
void LootBoxDisplayer::OpenLootBox() {
  if (!CanOpenLootBox()) return;
  SetOpen(true, false);
  AskServiceToOpenLootBox();
}

// ---- the template

static void DrawBoxPlate(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, r.height / 2, engine::Rgb(0x07222A, 88));
  painter.Outline(r, r.height / 2, 2.5f, palette::kBrassLow, palette::kBrassDark);
}

static engine::Text* MakeBoxPlate(engine::Parent parent, const engine::Place& place) {
  return skin::Label(skin::Surface(parent, place, DrawBoxPlate), {12, 0, -12, 0}, type::Name, {},
                     skin::Align::Center);
}

void LootBoxDisplayer::AddParts() {
  _button = engine::Add<engine::Button>(this);
  _button->_clicked.Add(this, &LootBoxDisplayer::TryOpenLootBox);
  engine::SceneObject* moving = engine::Group(this);
  _boxImage = engine::Make<engine::Image>(moving, {0, 0, 300, 300});

  _lootParts = engine::Group(moving);
  _lootIcon = engine::Make<engine::Image>(_lootParts.get(), {50, 20, 200, 200});
  _lootIconLoader = MakeAsyncSprite(_lootParts.get());
  _cardSimpleContainer = card::MakeSmallCard(_lootParts.get(), {65, -6, 170, 238});
  _cardSimpleContainer->Owner()->SetName("card");
  engine::Add<engine::Button>(_cardSimpleContainer.get())->_clicked.Add(this, [this] {
    ClickedOnCard(_loot.Id, false);
  });
  _amount = MakeBoxPlate(_lootParts.get(), {75, 212, 150, 58});

  _openBoxText = DynamicText(MakeBoxPlate(moving, {45, 298, 210, 60}));
  _caption = _openBoxText->Owner()->Parent();

  _animateInOut = moving->Add<translate::AnimateTranslateUIInOut>();
  _animateInOut->_toAnimate = moving;
  _animateInOut->_timeAnimationIn = _animateInOut->_timeAnimationOut = kToMiddleSeconds;
  _animateInOut->_easeIn = ease::In();
  _animateInOut->_easeOut = ease::Out();
  _animateRotate = moving->Add<translate::AnimateRotate>();
  _animateRotate->_toAnimate = _boxImage->Owner();
  _animateRotate->_finalRotate = {0, 0, -360};
  _animateRotate->_timeAnimation = kSpinSeconds;
}

}  // namespace zolvek::ui::loot
