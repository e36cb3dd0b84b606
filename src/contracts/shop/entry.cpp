/*
 * Builds typed rewards from the server's tables and lets visitors tell them apart. EntryGenerator
 * picks the class by the word in "type"; its constructor has the base read the common fields, then
 * reads its own. Accept later calls the Visit overload for that class, so users need no casts. A
 * new kind needs a class, a branch in FromHashtable and a Visit in IEntryVisitor.
 */
#include "contracts/shop/entry.hpp"

#include <stdexcept>

#include "engine/base/caught_exceptions.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

using engine::ValueTable;

Entry::Entry(const ValueTable& table) {
  ReadFields(table, {{"id", Id}, {"type", Type}, {"quantity", Amount}});
}
Entry::~Entry() = default;

BoosterEntry::BoosterEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"id_booster", BoosterId}});
}
// Each class needs its own Accept, though the bodies look alike: the type of *this in it selects
// the overload.
void BoosterEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

CardEntry::CardEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"id_card", CardId}});
}
void CardEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

// The currency comes as a word, so it is parsed here instead of being read straight into the
// field.
CurrencyEntry::CurrencyEntry(const ValueTable& table)
    : Entry(table),
      Currency(currency::Currency::ParseToCurrencies(EntryGenerator::ReadString(table["currency"]))) {}
void CurrencyEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

ExtraDiceEntry::ExtraDiceEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"id_card", CardId}});
}
void ExtraDiceEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

ItemEntry::ItemEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"item_id", ItemId}});
}
void ItemEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

SealEntry::SealEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"id_seal", SealType}});
}
void SealEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

ContentPackEntry::ContentPackEntry(const ValueTable& table) : Entry(table) {
  ReadFields(table, {{"id_contents_pack", PackToEarnId}, {"revision", Revision}});
}
void ContentPackEntry::Accept(IEntryVisitor& visitor) const {
  visitor.Visit(*this);
}

// Reads the type on its own before any entry exists, because it decides which class to construct.
std::shared_ptr<Entry> EntryGenerator::FromHashtable(const ValueTable& table) {
  std::string type = ReadString(table["type"]);
  if (type == "booster") return std::make_shared<BoosterEntry>(table);
  if (type == "card") return std::make_shared<CardEntry>(table);
  if (type == "currency") return std::make_shared<CurrencyEntry>(table);
  if (type == "card_extra_dice") return std::make_shared<ExtraDiceEntry>(table);
  if (type == "item") return std::make_shared<ItemEntry>(table);
  if (type == "seal") return std::make_shared<SealEntry>(table);
  if (type == "contents_pack") return std::make_shared<ContentPackEntry>(table);
  // An unknown word ends here too. A direct caller gets the exception, while TryFrom turns it into
  // null.
  throw std::invalid_argument("The entry doesn't contain any 'type' field");
}

std::shared_ptr<Entry> EntryGenerator::TryFrom(const engine::Value& table) {
  std::shared_ptr<Entry> entry;
  // The assignment happens only once the whole entry is built, so a failure on the way leaves null
  // and not a half-read entry.
  engine::TryToRead("reward entry", [&] { entry = FromHashtable(table.AsTable()); });
  return entry;
}

// Anything but a list gives an empty result. Unreadable entries leave no gap: if the second of
// three fails, the third moves to index 1, so an index here needn't match the server's.
std::vector<std::shared_ptr<Entry>> EntryGenerator::FromList(const engine::Value& list) {
  std::vector<std::shared_ptr<Entry>> entries;
  for (size_t i = 0; list.IsList() && i < list.Size(); ++i)
    if (auto entry = TryFrom(list[i])) entries.push_back(std::move(entry));
  return entries;
}

std::string EntryGenerator::ReadString(const engine::Value& value) {
  return Networking::Http::HttpResponseDataBase::ReadString(value);
}

}  // namespace AshvarKradel::Contents
