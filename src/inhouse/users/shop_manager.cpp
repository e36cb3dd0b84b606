/*
 * Keeps a list of shop items fetched from a server, checks prices against a user's money and sends
 * purchases. GetItemList answers from Items or asks the server, whose reply passes through
 * OnRecivedItemlist to the OnRecivedItems event. RequestBuyItem ends in the same way, through
 * OnRequestedBuy in OnRecivedBuy. The caller's parameters travel out with each request and are
 * read back from the reply, so the class keeps none of them itself.
 */
#include "inhouse/users/shop_manager.hpp"

#include "engine/base/number_text.hpp"
#include "inhouse/replies.hpp"
#include "networking/vexl/kinds/types.hpp"

namespace VEXL {

using engine::Value;

void UShopItem::OnGetIcon(const std::string&, const Value& iconTexture) {
  if (auto* texture = Peek<std::shared_ptr<engine::Texture>>(iconTexture)) _icon = *texture;
}

const ClassInfo& UShopItem::Class() const {
  // Built on the first call and shared by later ones. IconName goes through its getter and setter
  // because the field behind it is private.
  static const ClassInfo info = Describe<UShopItem>("VEXL.UShopItem")
                                    .Field("itemId", &UShopItem::itemId)
                                    .Field("price", &UShopItem::price)
                                    .Field("priceGold", &UShopItem::priceGold)
                                    .Field("Count", &UShopItem::Count)
                                    .Field("parent", &UShopItem::parent)
                                    .Field("label", &UShopItem::label)
                                    .Field("description", &UShopItem::description)
                                    .Field("id", &UShopItem::id)
                                    .Property("IconName", &UShopItem::IconName, &UShopItem::SetIconName);
  return info;
}

ShopManager::ShopManager() {
  RegisterType(UShopItem().Class());
}

void ShopManager::GetItemList(const Value& parameters) {
  // With items at hand the event is raised inside this call, so listeners must be added before it.
  // An empty list counts as not fetched, and the next call asks again.
  if (!Items.empty()) return OnRecivedItems(int32_t(Items.size()), {}, parameters);
  _wwwObject.Of(shopGateway)
      .Call(ServerClass, GetListMethod, Value::Table({{KeyParameters, parameters}}),
            {this, &ShopManager::OnRecivedItemlist});
}

void ShopManager::OnRecivedItemlist(const Value& reply) {
  if (!reply.IsTable()) {
    std::string kind = Value::KindName(reply.GetKind());
    return Trace("ShopManager.OnRecivedItemlist : not Hashtable recived: " +
                 (reply.IsNone() ? "NULL" : "Type of " + kind + " : as string " + engine::TextForm(reply)));
  }
  // Cleared only once the reply is known to be a table, so a bad reply leaves the earlier items.
  // Elements that are no UShopItem are skipped, and the number raised counts only those kept.
  Items.clear();
  for (const Value& element : ElementsOf(reply[KeyList]))
    if (auto* item = element.Object<UShopItem>()) Items.push_back(*item);
  OnRecivedItems(int32_t(Items.size()), {}, reply[KeyParameters]);
}

// The index is a place in Items, not an item's id; at() throws when it is out of range. Both
// currencies must suffice: at price 10 and priceGold 2, three items need 30 and 6.
bool ShopManager::CanBuy(int shopItemIndex, int32_t itemsCount, float userMoney, float userMoneyGold) const {
  const UShopItem& item = Items.at(shopItemIndex);
  return item.price * float(itemsCount) <= userMoney && item.priceGold * float(itemsCount) <= userMoneyGold;
}

bool ShopManager::RequestBuyItem(int32_t shopItemId, int32_t itemsCount, const Value& parameters) {
  if (SendedRequest) return false;
  IRemoteObject& sender = _wwwObject.Of(shopGateway);
  // Set before the call, so that a reply handled during the call clears it for good.
  SendedRequest = true;
  sender.CallOnce(ServerClass, BuyMethod,
                  Value::Table({{KeyItem, shopItemId}, {KeyCount, itemsCount}, {KeyParameters, parameters}}),
                  {this, &ShopManager::OnRequestedBuy});
  return true;
}

void ShopManager::OnRequestedBuy(const Value& reply) {
  // Cleared before the reply is looked at: a bad reply also frees the way, and a listener of
  // OnRecivedBuy can already ask for the next purchase.
  SendedRequest = false;
  if (!reply.IsTable()) return Trace("ShopManager.OnRequestedBuy " + engine::TextForm(reply));
  OnRecivedBuy(IntOf(reply[KeyItem]), reply[KeyCount], reply[KeyParameters]);
}

}  // namespace VEXL
