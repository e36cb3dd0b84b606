#pragma once
#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "ui/shared/cards/card_list_base.hpp"

namespace zolvek::ui::profileMenu {

class ProfilCardList : public collection::card::CardProfilListBase {
 public:
  engine::Event<const std::string& /*cardId*/> OnCardTapped;

  void Selected(const std::string& cardId) override { OnCardTapped(cardId); }
};

// ---- a deck of plain pictures, for a scene that has them at hand

struct CardProfileMenuInfos {
  std::shared_ptr<engine::Sprite> cardIcon, seal;
  std::string level;
};

class CardProfileMenu : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Image> _cardIcon, _seal;
  engine::Ref<engine::Text> _level;

  void SetCardInfos(const CardProfileMenuInfos& infos) {
    _cardIcon->SetSprite(infos.cardIcon);
    _seal->SetSprite(infos.seal);
    _level->SetText(infos.level);
  }
};

class DeckProfile : public engine::Component {
 public:
  std::vector<engine::Ref<CardProfileMenu>> _cards;  // set in the scene

  void SetDeckInfos(const std::vector<CardProfileMenuInfos>& infos) {
    for (size_t i = 0; i < std::min(_cards.size(), infos.size()); ++i) _cards[i]->SetCardInfos(infos[i]);
  }
};

}  // namespace zolvek::ui::profileMenu
