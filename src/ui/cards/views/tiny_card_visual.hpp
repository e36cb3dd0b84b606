#pragma once
#include "ui/cards/views/card_visual_base.hpp"

namespace zolvek::ui::card {

class TinyBuffEffect;

// A card on the bench: its picture and its attack. A tap runs the ActionOnClick of its card.
class TinyCardVisual : public CardVisualBase {
 public:
  engine::Ref<card::TinyBuffEffect> _tinyBuffEffect;  // set in the template

  void Build(std::shared_ptr<CardInfoBase> tinyCard) override;
  void ClicOnCard() override {}
  void OnButton() { _afterClickOnCardAction(); }
  card::TinyBuffEffect* TinyBuffEffect() const;
};

TinyCardVisual* MakeBenchCard(Parent parent, const Place& place = {});  // drawn for a width of 100

}  // namespace zolvek::ui::card
