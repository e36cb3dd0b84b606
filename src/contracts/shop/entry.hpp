#pragma once
#include <memory>
#include <string>
#include <vector>

#include "data/player/price.hpp"
#include "engine/base/value.hpp"

namespace AshvarKradel::Contents {

struct IEntryVisitor;

// One reward, as packs, mails and quests list them. A visitor finds out what it is.
struct Entry {
  int32_t Id = 0;
  std::string Type;
  int32_t Amount = 0;  // negative when the server names none

  explicit Entry(const engine::ValueTable& table);
  virtual ~Entry();
  int32_t Count() const { return Amount < 0 ? 1 : Amount; }
  virtual void Accept(IEntryVisitor& visitor) const = 0;
};

struct BoosterEntry : Entry {
  int32_t BoosterId = 0;

  explicit BoosterEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct CardEntry : Entry {
  int32_t CardId = 0;

  explicit CardEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct CurrencyEntry : Entry {
  currency::Currencies Currency = currency::Currencies::NONE;

  explicit CurrencyEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct ExtraDiceEntry : Entry {
  int32_t CardId = 0;

  explicit ExtraDiceEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct ItemEntry : Entry {
  int32_t ItemId = 0;  // in the catalogue

  explicit ItemEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct SealEntry : Entry {
  int32_t SealType = 0;  // a SealState

  explicit SealEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct ContentPackEntry : Entry {
  int32_t PackToEarnId = 0;
  int32_t Revision = 0;  // of its picture

  explicit ContentPackEntry(const engine::ValueTable& table);
  void Accept(IEntryVisitor& visitor) const override;
};

struct IEntryVisitor {
  virtual ~IEntryVisitor() = default;
  virtual void Visit(const BoosterEntry& booster) = 0;
  virtual void Visit(const CardEntry& card) = 0;
  virtual void Visit(const CurrencyEntry& currency) = 0;
  virtual void Visit(const ExtraDiceEntry& extraDice) = 0;
  virtual void Visit(const ItemEntry& item) = 0;
  virtual void Visit(const SealEntry& seal) = 0;
  virtual void Visit(const ContentPackEntry& pack) = 0;
};

struct EntryGenerator {
  static std::shared_ptr<Entry> FromHashtable(const engine::ValueTable& table);  // throws on an unknown kind
  // For lists: one entry that can't be read is logged and left out, and the others stay.
  static std::shared_ptr<Entry> TryFrom(const engine::Value& table);
  static std::vector<std::shared_ptr<Entry>> FromList(const engine::Value& list);
  static std::string ReadString(const engine::Value& value);
};

}  // namespace AshvarKradel::Contents
