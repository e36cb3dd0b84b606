/*
 * Shows one reward, whatever its kind. Show clears the last picture, then the entry calls back the
 * Visit that fits it. Boosters, items and content packs are asked for by category and id,
 * currencies, dice and seals come as drawn sprites, and a card gets a portrait object of its own.
 */
#include "ui/shared/rewards/reward_picture.hpp"

#include "engine/ui/image.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"
#include "system/images/async_sprite.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/parts/card_picture.hpp"
#include "ui/cards/seals/seal_infos_retriever.hpp"
#include "ui/cards/seals/seal_local_settings.hpp"
#include "ui/widgets/currency_to_icon_library.hpp"

namespace zolvek::ui {

using namespace AshvarKradel::Contents;

void RewardPicture::Show(const Entry& entry) {
  // The portrait is an object beside the image, so it has to go before the next entry is shown, or
  // a booster after a card would show both.
  if (_portrait) engine::Destroy(std::exchange(_portrait, nullptr).get());
  _image->Free();
  // A card's Visit doesn't touch the image again, so it stays off while the portrait is there.
  _image->ImageComponent()->SetEnabled(false);
  entry.Accept(*this);
}

void RewardPicture::ShowRemote(const char* category, int32_t id) {
  _image->SetImage(category, std::to_string(id));
}

void RewardPicture::ShowDrawn(sprites::Picture picture) {
  // SetImage runs first and its result switches the component, so the image stays off when no
  // picture was set.
  _image->ImageComponent()->SetEnabled(_image->SetImage(std::move(picture)));
}

void RewardPicture::Visit(const BoosterEntry& booster) {
  ShowRemote("boosters", booster.BoosterId);
}

void RewardPicture::Visit(const CardEntry& card) {
  std::string id = std::to_string(card.CardId);
  // May be empty; the portrait is then asked for by the id alone.
  auto known = cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(id);
  _portrait = engine::Group(this);
  auto* picture = engine::Instantiate(card::MakeRoundPortrait, _portrait.get(), engine::Place{});
  if (known)
    picture->Show(_cardCategory, *known);
  else
    picture->Show(_cardCategory, id, 1, 0);
}

void RewardPicture::Visit(const CurrencyEntry& currency) {
  ShowDrawn(::zolvek::controller::CurrencyIcons().GetSpriteFromCurrency(int(currency.Currency)));
}

void RewardPicture::Visit(const ExtraDiceEntry&) {
  ShowDrawn(sprites::Die(dice::Face::Rolling));
}

void RewardPicture::Visit(const ItemEntry& item) {
  ShowRemote("items", item.ItemId);
}

void RewardPicture::Visit(const SealEntry& seal) {
  auto& seals = buffRetriever::SealInfosRetriever::Instance()->SealLocalSettings();
  ShowDrawn(seals.GetCircleSealBackground(AshvarKradel::SealState(seal.SealType)));
}

void RewardPicture::Visit(const ContentPackEntry& pack) {
  ShowRemote("contents_packs", pack.PackToEarnId);
}

RewardPicture* MakeRewardPicture(engine::Parent parent, const engine::Place& square) {
  auto* picture = engine::Make<RewardPicture>(parent, square);
  picture->_image = MakeAsyncSprite(picture);
  return picture;
}

std::string QuantityOf(const Entry& entry) {
  return std::to_string(entry.Count()) + "x";
}

void DrawRewardTile(engine::Painter& painter, engine::Rect r, engine::State) {
  using namespace palette;
  // Radius and shadow follow the tile: at 160 by 160 the corners are 22.4 and the shadow lies 6.4
  // lower.
  float radius = r.width * 0.14f;
  painter.Shadow({0, r.height / 25, r.width, r.height}, radius, 16, Rgb(0x2A1E0A, 36));
  painter.Box(r, radius, Rgb(0x235F67), Rgb(0x154049));
  painter.Outline(r, radius, 4, kBrass, kBrassDark);
}

}  // namespace zolvek::ui
