#include <gtest/gtest.h>

#include "data/player/i_player_card_collection_service.hpp"
#include "support/whole_client.hpp"
#include "system/images/async_sprite.hpp"
#include "ui/cards/buffs/buff_list.hpp"
#include "ui/cards/items/item_list.hpp"
#include "ui/cards/parts/card_picture.hpp"
#include "ui/cards/zoom/big_card.hpp"

using namespace zolvek::ui::popup::BigCard;
using AshvarKradel::SealState;
using zolvek::system::Get;

namespace {

// The player's Aldra has a seal, a die, an item, and the reference to an item that is gone.
struct ZoomedCard : testing::Test {
  InMenu client;
  std::string copy;

  ZoomedCard() {
    auto owned = Get<AshvarKradel::Player::IPlayerCardCollectionService>();
    auto& aldra = *owned->LocalPlayerCardsByCardId().at(101);
    copy = std::to_string(aldra.Id);
    aldra.Seal = int32_t(SealState::RAGE);
    aldra.ItemsReferences = {{999, 2}, {1, 1}};
    owned->AddDiceToCardWithId(101);
  }
  zolvek::ui::card::CardVisual& Zoom(std::shared_ptr<BigCardInfo> infos) {
    ZoomCard(std::move(infos));
    client.WaitFor("card/zoom/card");
    return *Get<zolvek::controller::BigCardController>()->BigCard().Card();
  }
};

TEST_F(ZoomedCard, ShowsThePlayersCopyWithItsPictureAndClosesByTheBackKey) {
  auto infos = std::make_shared<BigCardInfo>(copy, true);
  infos->ShouldShowXpSlots = true;
  auto& card = Zoom(infos);
  EXPECT_TRUE(client.Reads("Aldra") && card.CardInfo()->ShouldShowXp);
  EXPECT_TRUE(card.BuffList()->GetBuffBySlug("rage"));
  EXPECT_EQ(card.ItemList()->Items().size(), 1u);
  client.WaitUntil("the picture", [&] { return bool(card._picture->_loader->GetSprite()); });

  client.Tap("card/zoom/skills");
  EXPECT_TRUE(card.CardInfo()->ShowBigDescription);
  client.PressBackKey();
  client.WaitUntil("the home page", [&] { return client.IsAtHome(); });

  ZoomCard("9999", false);
  client.Wait(1);
  EXPECT_TRUE(client.IsAtHome());
}

TEST_F(ZoomedCard, AnotherPlayersCardHasOnlyWhatItsOwnerHasPutOnIt) {
  auto infos = std::make_shared<DefinedBigCardInfo>("101", false);
  infos->Owner = CardOwner::OTHER_PLAYER;
  infos->Seal = SealState::STENCH;
  infos->AdditionalDicesCount = 2;
  auto& card = Zoom(infos);
  ASSERT_EQ(card.BuffList()->Buffs().size(), 1u);
  EXPECT_EQ(card.BuffList()->Buffs()[0], card.CurrentDisplayedBuff);
  EXPECT_EQ(card.CurrentDisplayedBuff->Buff->Slug, "stench");
  EXPECT_EQ(card.GetExtraDices(), 2);
  EXPECT_TRUE(card.ItemList()->Items().empty());

  infos->Owner = CardOwner::PLAYER;
  EXPECT_EQ(Zoom(infos).GetExtraDices(), 1);
  EXPECT_EQ(card._sealLayers.Worn(), SealState::RAGE);
}

}  // namespace
