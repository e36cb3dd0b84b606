#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// A small picture with a sound that players send each other in a fight.
struct EmoteData {
  int32_t Id = 0;
  bool Owned = false;
  bool Active = false;  // in the player's fight menu
  std::string Sound;
  std::string ImageUrl;  // the file's name
  int32_t SortingOrder = 0;
  std::string Currency;  // the server's word for it
  int32_t Price = 0;
  int32_t Version = 0;  // of the picture

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", Id},
                       {"version", Version},
                       {"url", ImageUrl},
                       {"owned", Owned},
                       {"monnaie", Currency},
                       {"prix", Price},
                       {"sound", Sound},
                       {"active", Active},
                       {"tri", SortingOrder}});
  }
};

}  // namespace AshvarKradel::Contents
