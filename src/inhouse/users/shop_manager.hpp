#pragma once
#include "engine/render/texture.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/manager.hpp"
#include "networking/vexl/kinds/class_info.hpp"

namespace VEXL {

struct IIcon {
  virtual ~IIcon() = default;
  virtual std::shared_ptr<engine::Texture> Icon() const = 0;
  virtual std::string IconName() const = 0;
  virtual void SetIconName(const std::string& name) = 0;
};

struct UShopItem : Record, UChildModel, IIcon {
  int32_t itemId = 0;
  float price = 0, priceGold = 0;  // of one, in each of the two currencies
  int32_t Count = 0;

  std::shared_ptr<engine::Texture> Icon() const override { return _icon; }
  std::string IconName() const override { return _iconName; }
  void SetIconName(const std::string& name) override { _iconName = name; }
  void OnGetIcon(const std::string& key, const engine::Value& iconTexture);
  const ClassInfo& Class() const override;

 private:
  std::string _iconName;
  std::shared_ptr<engine::Texture> _icon;
};

// The library's own shop. A call that fails raises nothing.
class ShopManager : public Manager<ShopManager> {
 public:
  using ShopEvent = engine::Event<int32_t, const engine::Value&, const engine::Value&>;
  ShopEvent OnRecivedItems;  // their number, nothing, the caller's parameters
  ShopEvent OnRecivedBuy;    // the item, how many, the caller's parameters

  std::string KeyItem = "key", KeyCount = "count", KeyList = "list", KeyParameters = "param";
  std::string ServerClass = "ShopManager", GetListMethod = "GetItemList", BuyMethod = "RequestBuy";
  GatewayType shopGateway = GatewayType::Www;
  std::vector<UShopItem> Items;
  bool SendedRequest = false;  // a purchase waits for its reply

  ShopManager();
  void GetItemList(const engine::Value& parameters);  // asks the server only while there are no items
  bool CanBuy(int shopItemIndex, int32_t itemsCount, float userMoney, float userMoneyGold) const;
  // One at a time: false while another waits.
  bool RequestBuyItem(int32_t shopItemId, int32_t itemsCount, const engine::Value& parameters = {});

 private:
  void OnRecivedItemlist(const engine::Value& reply);
  void OnRequestedBuy(const engine::Value& reply);

  KeptSender _wwwObject;
};

}  // namespace VEXL
