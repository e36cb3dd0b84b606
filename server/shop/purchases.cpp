#include "server/catalogue/catalogue.hpp"
#include "server/shop/shop.hpp"
#include "server/shop/won_card.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

// What Vorn buys.
namespace server {

// ---- exchanges

static const Value& TierOf(const GatewayCall& call, const char* tiers) {
  return call.world.data["defines"][tiers].AsList().at(size_t(call.parameters[0].AsInt()));
}

static ValueTable BuySoftCurrency(GatewayCall& call) {
  const Value& tier = TierOf(call, "_CASH_VORN_PALLIER");
  if (!Pay(*call.player, Currency::Hard, tier["prix_vorn"].AsInt())) return Refusal(call, kTooPoor);
  Give(*call.player, Currency::Soft, tier["nb_cash"].AsInt());
  return WithBalances(*call.player);
}

static ValueTable BuyFragments(GatewayCall& call) {
  const Value& tier = TierOf(call, "_CADRES_VORN_PALLIER");
  int32_t seal = WithId(call.world.data["seals"], call.parameters[1].AsInt())["id"].AsInt();
  if (!Pay(*call.player, Currency::Hard, tier["prix_vorn"].AsInt())) return Refusal(call, kTooPoor);
  GiveFragments(*call.player, seal, tier["nb_fragments"].AsInt());
  ValueTable balances;
  CopyKeys(*call.player, {"cash", "coins"}, balances);
  return Success({{"monnaies", balances}});
}

// ---- a character's highest level; its group is its number, from 1

static int32_t PriceToRaise(const World& world, size_t character) {
  return 50 * world.data["characters"].AsList().at(character)["rarity"].AsInt();
}

static void AddPricesToRaise(GatewayCall& call, ValueTable& reply) {
  ValueTable prices;
  for (size_t i = 0; i < call.world.data["characters"].Size(); ++i)
    prices.Set(std::to_string(i + 1), PriceToRaise(call.world, i));
  reply.Set("achatGemme", prices);
}

static ValueTable BuyHighestLevel(GatewayCall& call, WonCard::Is expected, int32_t price) {
  size_t character = size_t(call.parameters[0].AsInt()) - 1;
  if (character >= call.world.data["characters"].Size()) return Refusal(call, "_SERVER_REFUSES");
  int32_t id = CardId(character, kLevels);
  WonCard card(call.world, *call.player, id);
  if (card.Status() != expected) return Refusal(call, "_SERVER_REFUSES");
  if (!Pay(*call.player, Currency::Hard, price)) return Refusal(call, kTooPoor);
  card.Keep();
  ValueTable reply = WithBalancesAndCards(*call.player);
  reply.Set("groupe", call.parameters[0]);
  reply.Set("new_card_id", id);
  return reply;
}

static ValueTable BuyNewCard(GatewayCall& call) {
  const Value& price = call.world.data["defines"]["_ACHAT_UNITE_PAR_PROFONDEUR"][0];
  if (call.parameters[1] != price) return Refusal(call, "_SERVER_REFUSES");  // not the one agreed to
  return BuyHighestLevel(call, WonCard::Is::New, price.AsInt());
}

static ValueTable RaiseOwnCard(GatewayCall& call) {
  return BuyHighestLevel(call, WonCard::Is::Higher,
                         PriceToRaise(call.world, size_t(call.parameters[0].AsInt()) - 1));
}

void AddPurchases(Features& features) {
  features.calls.Add("Player_buyCash", BuySoftCurrency);
  features.calls.Add("Player_buyFragments", BuyFragments);
  features.calls.Add("Collection_buyCard", BuyNewCard);
  features.calls.Add("Collection_buyAllGemmes", RaiseOwnCard);
  features.menuReply.push_back(AddPricesToRaise);
}

}  // namespace server
