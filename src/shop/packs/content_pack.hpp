#pragma once
#include "contracts/shop/entry.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "shop/holdings.hpp"

namespace AshvarKradel::Contents {

// One reward of a pack. Each is claimed on its own.
struct PackEntry {
  std::shared_ptr<Contents::Entry> Entry;
  int32_t AssociatedPackId = 0;
  bool HasBeenClaimed = false;

  void Claim() { HasBeenClaimed = true; }
  void Unclaim() { HasBeenClaimed = false; }
};

struct ContentPack {
  int32_t PackId = 0;
  int32_t ReferencedPackBase = 0;  // the kind of pack that it is
  std::string Status;
  std::vector<std::shared_ptr<PackEntry>> Entries;

  void Read(const engine::ValueTable& table);
};

struct RefreshingPackResponse {
  std::vector<ContentPack> Packs;

  explicit RefreshingPackResponse(const engine::ValueTable& reply) {
    ReadFields(reply, {{"packs", Packs, Strays::Skipped}});
  }
};

struct RefreshingPackRequest : Networking::gateway::GatewayRequest<RefreshingPackResponse> {
  RefreshingPackRequest() : GatewayRequest(News, "PlayerContentsPacks", "getContentsPacks", {true}) {}
};

// The reply may say what the player has afterwards; nothing else would tell of a card or a die.
struct ClaimerContentPackRequest : Networking::gateway::GatewayRequest<Shop::Holdings> {
  explicit ClaimerContentPackRequest(const PackEntry& entry)
      : GatewayRequest("PlayerContentsPacks", "claim", {entry.Entry->Id}) {}
};

}  // namespace AshvarKradel::Contents
