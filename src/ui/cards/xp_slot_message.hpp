#pragma once
#include <string>

namespace zolvek::ui::card {

// A duplicate has been turned into experience for that card.
struct XpSlotMessage {
  std::string CardId;
};

}  // namespace zolvek::ui::card
