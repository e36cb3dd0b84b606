#include "shop/packs/content_pack.hpp"

namespace AshvarKradel::Contents {

void ContentPack::Read(const engine::ValueTable& table) {
  std::vector<engine::Value> entries;
  ReadFields(table,
             {{"id", PackId}, {"id_pack", ReferencedPackBase}, {"status", Status}, {"entries", entries}});
  if (Status == "UNGENERATED") return;
  for (const engine::Value& element : entries) {
    PackEntry entry{EntryGenerator::TryFrom(element)};
    if (!entry.Entry) continue;
    ReadFields(element.AsTable(),
               {{"id_player_pack", entry.AssociatedPackId}, {"claimed", entry.HasBeenClaimed}});
    Entries.push_back(std::make_shared<PackEntry>(entry));
  }
}

}  // namespace AshvarKradel::Contents
