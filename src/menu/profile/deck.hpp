#pragma once
#include "ui/shared/cards/card_list_base.hpp"

namespace zolvek::ui::profileMenu {

class ProfilCardList : public collection::card::CardProfilListBase {
 public:
  engine::Event<const std::string& /*cardId*/> OnCardTapped;

  void Selected(const std::string& cardId) override { OnCardTapped(cardId); }
};

}  // namespace zolvek::ui::profileMenu
