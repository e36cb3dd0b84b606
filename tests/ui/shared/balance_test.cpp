/*
 * Checks what happens when a player's balance does not cover a price, in a whole client with a
 * server behind it. CanAfford does more than answer: a refusal also opens a message or prepares an
 * offer.
 */
#include "ui/shared/balance.hpp"

#include "contracts/shop/hard_to_product.hpp"
#include "support/whole_client.hpp"
#include "system/screens/show.hpp"

using namespace zolvek::ui;
using AshvarKradel::currency::Currencies;

TEST(Balance, APlayerWhoIsShortIsToldSoOrOfferedCoins) {
  InMenu client(R"({"coins": 40, "cash": 500})");
  // This is a reference, so the offers that a later refusal fills in are seen here.
  auto& tiers = Parameter<controller::HardToProductServerSceneParameter>().HardToProductInfo;
  EXPECT_TRUE(CanAfford({Currencies::HARD, 40}) && CanAfford({Currencies::SOFT, 500}));
  EXPECT_FALSE(client.hand.Reads("_NOT_ENOUGH_VORN"));

  EXPECT_FALSE(CanAfford({Currencies::HARD, 41}));
  EXPECT_TRUE(client.Reads("_NOT_ENOUGH_VORN"));
  EXPECT_TRUE(tiers.empty());
  client.Tap("_BTN_OK");

  EXPECT_FALSE(CanAfford({Currencies::SOFT, 501}));
  ASSERT_EQ(tiers.size(), 3u);
  EXPECT_EQ(tiers[2], (hardToSoft::HardToProductInfo{2, 24000, 400, true}));
}

TEST(Balance, WhatWasWonOnAnotherPhoneIsThereAfterTheFirstTry) {
  InMenu client(R"({"coins": 40})");
  client.server->PutInState(client.Player().Id, R"({"coins": 90})");
  // The client still knows 40 coins, so the first try is refused, but it leaves the client with
  // the server's 90.
  EXPECT_FALSE(CanAfford({Currencies::HARD, 90}));
  client.Tap("_BTN_OK");
  EXPECT_TRUE(client.Shows("menu/header/vorn", 90));
  EXPECT_TRUE(CanAfford({Currencies::HARD, 90}));
}
