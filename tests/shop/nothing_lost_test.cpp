#include <random>

#include "contracts/shop/loot.hpp"
#include "engine/format/json.hpp"
#include "server/world/goods.hpp"
#include "shop/chests/collect_loot.hpp"
#include "shop/shopper.hpp"
#include "support/log_recorder.hpp"

// A player shops while calls go wrong, taps twice, and has his client restarted at any moment. Each of his
// deeds must happen on the server once or not at all, he must get back to the shop, and what he sees must be
// true.

using namespace AshvarKradel;
using server::Fault;

namespace {

// What a deed changes on the server.
struct Change {
  int32_t cash = 0, coins = 0, fragments = 0, items = 0;
  int32_t cards = 0;  // that came, rose, gained experience or a die, or were sold
};

struct Deed {
  const char* state;  // "CARD" stands for any card
  void (*begin)(Shopper&);
  std::vector<Change> stages;  // the last one is all of it
  bool isOwed = false;         // so it happens in the end, whatever goes wrong
};

template <int32_t id>
void BuyBoosterTwice(Shopper& client) {
  client.shop->BuyBooster(id);
  client.shop->BuyBooster(id);
}

void EmptyChest(Shopper& client) {
  auto fetch = client.chests->ObtainRewardChest();
  client.Finish(*fetch);
  for (int32_t slot = 0; fetch->PlayerChest && slot < 2; ++slot) {
    auto opening = client.chests->OpenRewardChest(slot);
    client.Finish(*opening);
    if (opening->Reward)
      Shop::CollectLoot(zolvek::ui::loot::LootStruct::BuildFromChestReward(*opening->Reward));
  }
}

const Deed kDeeds[] = {
    {R"({"prizes": [[{"type": "card", "id_card": CARD}]]})",
     BuyBoosterTwice<1>,
     {{.cash = -500, .cards = 1}}},
    {R"({"prizes": [[{"type": "card", "id_card": CARD}]]})",
     BuyBoosterTwice<2>,
     {{.coins = -30, .cards = 1}}},
    {R"({"prizes": [[{"type": "currency", "currency": "coins", "quantity": 7}]]})",
     BuyBoosterTwice<9>,
     {{.cash = -1500, .coins = 7}}},
    {R"({"prizes": [[{"type": "currency", "currency": "cash", "quantity": 1000},
                     {"type": "seal", "id_seal": 3, "quantity": 20}, {"type": "item", "item_id": 2, "quantity": 1},
                     {"type": "card", "id_card": CARD}]]})",
     BuyBoosterTwice<4>,
     {{1000, -80, 20, 1, 1}}},
    {R"({"packs": [[{"type": "currency", "currency": "cash", "quantity": 1000}, {"type": "item", "item_id": 2},
                    {"type": "booster", "id_booster": 1}, {"type": "seal", "id_seal": 3, "quantity": 20}]],
         "prizes": [[{"type": "card", "id_card": CARD}]]})",
     [](Shopper& client) { client.packs->RefreshContentPacks(); },
     {{1000, 0, 20, 1, 1}},
     true},
    {R"({"keys": 5, "chest": [{"type": "currency", "currency": "cash", "quantity": 1000},
                              {"type": "currency", "currency": "cash", "quantity": 1000}]})",
     EmptyChest,
     {{.cash = 1000}, {.cash = 2000, .coins = -19}}},
    {"{}", [](Shopper& client) { client.shop->BuySoftCurrency(0); }, {{.cash = 1000, .coins = -20}}},
    {"{}", [](Shopper& client) { client.shop->BuySealFragments(3, 0); }, {{.coins = -15, .fragments = 20}}},
};

struct Wealth : Change {
  std::map<std::string, std::string> records;  // of his cards

  explicit Wealth(Shopper& client) {
    client.OnServer([&](engine::ValueTable& his) {
      cash = his["cash"].AsInt();
      coins = his["coins"].AsInt();
      fragments = server::Fragments(his, 3);
      items = int32_t(his["player_items"].Size());
      for (auto& [id, card] : his["cartes_player"].AsTable()) records[id.AsText()] = engine::WriteJson(card);
    });
  }
  Change Since(Wealth before) const {
    Change change{cash - before.cash, coins - before.coins, fragments - before.fragments,
                  items - before.items};
    for (auto& [id, card] : records) change.cards += before.records[id] != card;
    return change;
  }
};

bool IsExplainedBy(Change expected, const Change& real) {
  if (expected.coins != real.coins || expected.fragments != real.fragments || expected.items != real.items)
    return false;
  int32_t moreCash = real.cash - expected.cash;
  bool wasSold = expected.cards == real.cards + 1 && moreCash >= 100 && moreCash <= 350;
  return wasSold || (expected.cards == real.cards && moreCash == 0);
}

struct NothingLost : testing::TestWithParam<int> {
  bool OneIn(uint32_t number) { return random() % number == 0; }

  void Restart() {
    gameServer->faults.Stop();
    client.reset();
    client = std::make_unique<Shopper>(gameServer);
    ASSERT_EQ(client->player.Id, playerId);
    client->StartMenu();
  }

  void PlanFaults() {
    constexpr Fault kHarmless[] = {Fault::Late, Fault::Refuse, Fault::LoseSession};
    constexpr int kTimes[] = {1, 2, 6};
    isAReplyLost = OneIn(2);
    auto plan = [&](const char* call, int times) {
      if (!OneIn(3)) return;
      Fault fault = isAReplyLost ? (OneIn(4) ? Fault::Garbage : Fault::Cut) : kHarmless[random() % 3];
      gameServer->faults.Next(fault, call, times, 0.02);
    };
    for (const char* call :
         {"BoutiqueGateway_boosterOuvrir", "BoutiqueGateway_boosterEnCours", "BoutiqueGateway_boosterRetry",
          "BoutiqueGateway_boosterRecupererCarte", "BoutiqueGateway_boosterConvertirXP",
          "PlayerContentsPacks_getContentsPacks", "PlayerContentsPacks_claim", "Coffres_getCoffre",
          "Coffres_ouvrir_coffre", "Player_buyCash", "Player_buyFragments"})
      plan(call, kTimes[random() % 3]);
    for (const char* reload : {"items_getPlayerItems", "Collection_getCadresDisponible"}) plan(reload, 2);
  }

  void Choose() {
    auto shown = client->reveal.shown;
    auto infos = *client->reveal.parameters.Infos;
    if (infos.CanReroll && OneIn(3)) {
      hasRerolled = true;
      shown->Reroll();
    } else if (infos.CanSell && OneIn(3)) {
      shown->Accept();
    } else {
      client->PressMainButton();
    }
    OneIn(2) ? shown->Continue() : shown->Accept();  // a second tap, on anything
  }

  void GoBackToTheShop(bool mayRestart) {
    for (int presses = 0; presses < 30; ++presses) {
      if (mayRestart && OneIn(8)) {
        for (uint32_t frames = random() % 12; frames > 0; --frames) client->engine.Step(0);
        Restart();
      }
      client->Settle();
      if (!client->reveal.shown) return;
      hasSeenAReward |= !client->reveal.seen.back().starts_with("error");
      Choose();
    }
    FAIL() << "the reveal never closes";
  }

  void Do(const Deed& deed) {
    std::string state = deed.state;
    if (size_t gap = state.find("CARD"); gap != state.npos)
      state.replace(gap, 4, std::to_string(101 + random() % 6 * 10 + random() % 5 / 2));
    SCOPED_TRACE(state);
    client->Become(state);
    Wealth before(*client);
    hasRerolled = hasSeenAReward = false;
    PlanFaults();
    deed.begin(*client);
    GoBackToTheShop(true);
    if (isAReplyLost) Restart();
    GoBackToTheShop(false);
    ASSERT_EQ(client->HoldingsShown(), client->HoldingsOnServer());

    gameServer->faults.Stop();  // and he takes what still waits for him
    client->StartMenu();
    GoBackToTheShop(false);
    ExpectOnceOrNotAtAll(deed, Wealth(*client).Since(before));
    client->Become(R"({"prizes": []})");
  }

  void ExpectOnceOrNotAtAll(const Deed& deed, const Change& real) {
    std::vector<Change> allowed = deed.stages;
    if (hasRerolled) allowed.emplace_back(deed.stages.back()).cash -= 250;
    if (!deed.isOwed && !hasSeenAReward) allowed.emplace_back();
    EXPECT_TRUE(std::ranges::any_of(allowed, [&](const Change& one) { return IsExplainedBy(one, real); }))
        << "cash " << real.cash << ", coins " << real.coins << ", fragments " << real.fragments << ", items "
        << real.items << ", cards " << real.cards;
  }

  LogRecorder log;
  std::mt19937 random{uint32_t(GetParam())};
  std::unique_ptr<Shopper> client = std::make_unique<Shopper>(R"({"cash": 100000, "coins": 10000})");
  std::shared_ptr<server::GameServer> gameServer = client->keptServer;
  int32_t playerId = client->player.Id;
  bool isAReplyLost = false, hasRerolled = false, hasSeenAReward = false;
};

TEST_P(NothingLost, NothingDoubled) {
  for (int round = 0; round < 16 && !HasFailure(); ++round) {
    SCOPED_TRACE("round " + std::to_string(round));
    client->Become(R"({"luck": )" + std::to_string(random() % 1000) + "}");
    Do(kDeeds[random() % std::size(kDeeds)]);
  }
}

INSTANTIATE_TEST_SUITE_P(Seeds, NothingLost, testing::Range(1, 5));

}  // namespace
