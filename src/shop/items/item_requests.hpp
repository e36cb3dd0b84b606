#pragma once
#include "data/contents/records/item_data.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::item {

struct PlayerItemsGetterResponse {
  std::optional<std::vector<Contents::PlayerItems>> PlayerItems;

  explicit PlayerItemsGetterResponse(const engine::ValueTable& reply) {
    ReadFields(reply, {{"player_items", PlayerItems}});
  }
};

struct PlayerItemsGetterRequest : Networking::gateway::GatewayRequest<PlayerItemsGetterResponse> {
  PlayerItemsGetterRequest() : GatewayRequest(Question, "items", "getPlayerItems") {}
};

// ---- calls that change an item

struct ItemResponse {
  std::string Error;  // these calls give the reason of a refusal as a plain text

  explicit ItemResponse(const engine::ValueTable& reply) { ReadFields(reply, {{"error", Error}}); }
};

struct ItemRequest : Networking::gateway::GatewayRequest<ItemResponse> {
  ItemRequest(std::string command, engine::ValueList parameters)
      : GatewayRequest("items", std::move(command), std::move(parameters)) {}
  virtual std::string ErrorText() const { return Response().Data ? Response().Data->Error : ""; }
};

struct ItemAttachmentRequest : ItemRequest {
  ItemAttachmentRequest(int32_t itemId, int32_t playerCardId, int32_t slot)
      : ItemRequest("attachItemToCard", {itemId, std::to_string(playerCardId), slot}) {}
  std::string ErrorText() const override { return Response().Error.value_or(""); }  // but for this one
};

struct DetachmentItemRequest : ItemRequest {
  DetachmentItemRequest(int32_t playerCardId, int32_t slot)
      : ItemRequest("dettachItemFromCard", {std::to_string(playerCardId), slot}) {}
};

struct DestroyerItemRequest : ItemRequest {
  DestroyerItemRequest(int32_t playerCardId, int32_t slot)
      : ItemRequest("destroyItemFromCard", {std::to_string(playerCardId), slot}) {}
};

struct UpgraderItemRequest : ItemRequest {
  explicit UpgraderItemRequest(int32_t itemId) : ItemRequest("upgradeItem", {itemId}) {}
};

struct ItemSacrificeRequest : ItemRequest {
  explicit ItemSacrificeRequest(int32_t itemId) : ItemRequest("recycleItem", {itemId}) {}
};

struct MultipleItemSacrificeRequest : ItemRequest {
  explicit MultipleItemSacrificeRequest(engine::ValueList itemIds)
      : ItemRequest("recycleMultipleItems", std::move(itemIds)) {}
};

}  // namespace AshvarKradel::item
