#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "ui/cards/big_card_info.hpp"

namespace zolvek::ui::card {
class CardPicture;
}

namespace zolvek::ui::collection::card::overview {

// A card's round portrait that can be tapped: a nemesis, a victim.
class TinyCardIcon : public engine::Component {
 public:
  engine::Ref<ui::card::CardPicture> _icon;  // set in the template

  // Hidden when the catalogue doesn't know the card.
  void SetupTinyCard(InfoTinyCardIcon infos, engine::Callback<> onClick);
  void HideIcon() { Owner()->SetActive(false); }
  const InfoTinyCardIcon& Infos() const { return _infos; }
  void OnButton() { _onClick(); }

 private:
  InfoTinyCardIcon _infos;
  engine::Callback<> _onClick;
};

TinyCardIcon* MakeTinyCardIcon(engine::Parent parent, const engine::Place& place);  // square; hidden at first

}  // namespace zolvek::ui::collection::card::overview
