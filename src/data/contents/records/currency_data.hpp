#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// One of the currencies that the game knows.
struct CurrencyData {
  int32_t Id = 0;
  std::string Slug;
  int32_t Max = 0;
  std::string Name;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", Id}, {"slug", Slug}, {"max", Max}, {"name", Name}});
  }
};

// How much of a currency the player has.
struct PlayerCurrenciesData {
  int32_t CurrencyId = 0, Amount = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id_currency", CurrencyId}, {"quantity", Amount}});
  }
};

// What something about an item costs or gives.
struct CurrencyAmount {
  int32_t CurrencyId = 0, Amount = 0;
  std::string Type;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id_currency", CurrencyId}, {"quantity", Amount}, {"type", Type}});
  }
};

}  // namespace AshvarKradel::Contents
