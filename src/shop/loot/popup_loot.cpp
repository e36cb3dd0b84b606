#include "shop/loot/popup_loot.hpp"

#include "data/player/local_player_account_service.hpp"
#include "engine/ui/image.hpp"
#include "shop/prize_parts.hpp"
#include "skin/blocks/glory.hpp"
#include "skin/controls/button.hpp"
#include "skin/sprites/treasures.hpp"
#include "skin/symbols.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/seals/seal_infos_retriever.hpp"
#include "ui/shared/booster_picture.hpp"

namespace zolvek::ui::loot {

void PopupLootContent::SetupContent(const InfosPopupLoot& infos) {
  const LootStruct& loot = infos.Loot;
  SetupPicture(loot);
  _glory->SetColor(loot.Type == LootType::HARD ? skin::Glory::kViolet : skin::Glory::kGold);
  _amount->SetText(std::to_string(loot.Amount));
  _amount->Owner()->SetActive(loot.IsAmountShown);
  SetupFragments(loot);
  SetupShowLootPreview(infos.LootPreviewOnClickAction, infos.CanShowLootPreview);
  _countsUp = infos.AnimateLootOnOpen && loot.IsAmountAnimate;
}

void PopupLootContent::SetupPicture(const LootStruct& loot) {
  auto show = [this](ServerKey headline, sprites::Picture picture) {
    _headline->ChangeDynamicKeyAndLoad(headline);
    _lootIcon->SetEnabled(bool(picture));
    _lootIcon->SetSprite(std::move(picture));
  };
  _lootIconLoader->Free();
  switch (loot.Type) {
    case LootType::HARD:
      return show({"_PRIZE_VORN", "Des Vorn !"}, sprites::Pile(sprites::Vorn(), 3));
    case LootType::SOFT:
      return show({"_PRIZE_COINS", "Des pièces !"}, sprites::Pile(sprites::Coin(), 6));
    case LootType::SEAL:
      return show({"_PRIZE_FRAGMENTS", "Des fragments !"}, sprites::SealMedal(loot.IdAsNumber()));
    case LootType::CARD:
      return show({"_REVEAL_NEW_CARD", "Nouvelle carte !"}, sprites::Symbol(symbol::Cards));
    case LootType::BOOSTER:
      ShowBoosterPicture(*_lootIconLoader, loot.IdAsNumber());
      return show({"_PRIZE_BOOSTER", "Un booster !"}, nullptr);
  }
}

void PopupLootContent::SetupFragments(const LootStruct& loot) {
  auto& stocks = system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->SealsStockPerType();
  auto seal = AshvarKradel::SealState(loot.IdAsNumber());
  auto found = stocks.find(seal);
  bool isSeal = loot.Type == LootType::SEAL;
  auto stock = isSeal && found != stocks.end() ? found->second : EMPTY_SEAL_STOCK;
  _currentPlayerAmount->Build(stock.PiecesAmount, loot.Amount, stock.PiecesNeededToCreateOneSeal);
  _currentPlayerAmount->Owner()->SetActive(loot.IsCurrentPlayerAmountShow);
  _sealName->Owner()->SetActive(isSeal);
  _sealName->ChangeDynamicKeyAndLoad(
      buffRetriever::SealInfosRetriever::Instance()->SealLocalSettings().GetSealServerKey(seal));
  _description->Owner()->SetActive(isSeal && int64_t(stock.PiecesAmount) + loot.Amount >=
                                                 stock.PiecesNeededToCreateOneSeal);
}

void PopupLootContent::SetupShowLootPreview(engine::Callback<> action, bool shown) {
  _lootPreviewOnClickAction = std::move(action);
  _previewButton->Owner()->SetActive(shown);
}

void PopupLootContent::Open() {
  _glory->Play();
  if (_countsUp) _currentPlayerAmount->CountUpIn(1.5f);
}

engine::SceneObject* PopupLootContent::Loot() const {
  return _lootIcon->Owner();
}

void PopupLootContent::AddParts() {
  _glory = skin::MakeGlory(this, {-60, -60, 1200, 1200});
  engine::SceneObject* prize = engine::Group(this, {}, "prize");
  _glory->_prize = prize;
  _lootIcon = engine::Make<engine::Image>(prize, {330, 330, 420, 420});
  _lootIconLoader = MakeAsyncSprite(prize, {260, 260, 560, 560});
  _amount = MakePrizeAmount(prize, {140, 780, 800, 130});
  _currentPlayerAmount = MakeFragmentsHeld(prize, {240, 930, 600, 64});
  _sealName = DynamicText(skin::Label(prize, {56, 1020, -56, 64}, type::PanelTitle, {}, skin::Align::Center));
  _description =
      skin::Label(prize, {56, 1100, -56, 64}, type::Name,
                  {"_LOOT_SEAL_COMPLETE", "Assez de fragments pour un sceau !"}, skin::Align::Center);
  _headline = DynamicText(MakePrizeHeadline(this, {40, -110, -40, 100}));
  _previewButton = skin::MakeRoundButton(this, {800, 290, 104, 104}, symbol::Search).button;
  _previewButton->Owner()->SetName("preview");
  _previewButton->_clicked.Add(this, &PopupLootContent::ShowLootPreview);
}

void PopupLoot::Build(const InfosPopupLoot& infos) {
  ShowDefaultBlackBackround(infos.ShowDefaultBlackBackground);
  _animateLootOnClose = infos.AnimateLootOnClose;
  _content->SetupContent(infos);
  bool opens = infos.Loot.Type == LootType::BOOSTER;
  _openButton->Owner()->SetActive(opens);
  _continueButton->Owner()->SetActive(!opens);
}

void PopupLoot::Open() {
  PopupBase::Open();
  _content->Open();
  _footer->Come(0.3f);
}

void PopupLoot::CloseAnimate() {
  _footer->Go(_animateLootOnClose);
  Close();
}

}  // namespace zolvek::ui::loot
