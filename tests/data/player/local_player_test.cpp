/*
 * Sets balances on a LocalPlayer and checks what its listeners are told and how accounts for
 * further currencies are found, missed and reset.
 */
#include "data/player/local_player.hpp"

#include "engine/object/engine.hpp"

using namespace AshvarKradel::Player;

namespace {

TEST(LocalPlayer, TellsOfEverySetBalance) {
  engine::Engine engine;
  engine::SceneObject* listener = engine::NewSceneObject("listener");
  LocalPlayer player;
  std::string told;
  player.OnHardCurrencyChange().Add(listener,
                                    [&](int32_t amount) { told += "hard " + std::to_string(amount); });
  player.OnSoftCurrencyChange().Add(listener,
                                    [&](int32_t amount) { told += "soft " + std::to_string(amount); });
  // A balance of 0 is told like any other.
  player.SetHardCurrency(0);
  player.SetSoftCurrency(50);
  EXPECT_EQ(told, "hard 0soft 50");
}

TEST(LocalPlayer, HasAnAccountForEachFurtherCurrency) {
  // Two descriptors with the same id: a search by descriptor goes by the object itself, so the
  // account of fragments isn't found for sameId.
  CurrencyDescriptor fragments(3), sameId(3);
  LocalPlayer player;
  player.SetSoftCurrency(50);
  player.AccountBalances.emplace_back(&fragments).UpdateBalanceTo(30);
  EXPECT_EQ(player.GetAccountForCurrency(&fragments)->Balance, 30);
  EXPECT_FALSE(player.HasAccountForCurrency(&sameId));
  EXPECT_EQ(player.GetAccountForCurrencyId(99), nullptr);
  player.ResetAllBalances();
  EXPECT_EQ(player.GetAccountForCurrencyId(3)->Balance, 0);
  // The reset empties the accounts in AccountBalances and leaves the soft currency alone.
  EXPECT_EQ(player.SoftCurrency(), 50);
}

}  // namespace
