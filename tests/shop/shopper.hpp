#pragma once
#include "contracts/shop/services/i_booster_service.hpp"
#include "contracts/shop/services/i_chest_service.hpp"
#include "contracts/shop/services/i_content_pack_service.hpp"
#include "contracts/shop/services/i_item_service.hpp"
#include "contracts/shop/services/i_shop_service.hpp"
#include "shop/boosters/shown_reward.hpp"
#include "support/holdings.hpp"
#include "support/logged_in.hpp"

using Words = std::vector<std::string>;

// Hears the booster service as the menu and the reveal do, without their screens.
struct Reveal : engine::Object {
  void Show(const AshvarKradel::Contents::PlayerBoosterReward& reward);
  void ShowFailure();
  void End();

  zolvek::ui::controller::PopupCardKeepServerSceneData parameters;
  std::shared_ptr<AshvarKradel::Shop::ShownReward> shown;  // null while it is closed
  Words seen;                                              // "cash 100", "new 141", ..., "end"
};

// A player with the shop's services.
struct Shopper : LoggedIn {
  explicit Shopper(std::string_view state = "{}");
  explicit Shopper(std::shared_ptr<server::GameServer> server);

  void Become(std::string_view state) { server.PutInState(player.Id, state); }  // on the server only
  void StartMenu();
  // Until nothing more is sent, which must come about. Gives the commands that were.
  Words Settle();
  void PressMainButton();  // the one that the reveal offers for what it shows
  Words TakeAll();         // until the reveal has closed; gives all that it has shown

  Reveal reveal;
  Uses<AshvarKradel::Contents::IBoosterService> boosters;
  Uses<AshvarKradel::Contents::IChestService> chests;
  Uses<AshvarKradel::Contents::IContentPackService> packs;
  Uses<AshvarKradel::item::IItemService> items;
  Uses<AshvarKradel::Shop::IShopService> shop;
};
