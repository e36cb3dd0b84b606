#pragma once
#include "engine/names.hpp"
#include "system/names.hpp"
#include "ui/cards/views/card_visual.hpp"

// The two forms of a whole card. Both are 1.4 times as high as wide, and sharp at any size.
namespace zolvek::ui::card {

// Its skills stand on paper under its picture. Drawn for a width of 640; readable from 440 on.
CardVisual* MakeBigCard(Parent parent, const Place& place = {});

// All picture; its skills stand on a sheet beside it. At a width of 300 that is 684 x 366, and 32 away.
class FightCardVisual : public CardVisual {
 public:
  enum class Sheet { None, Left, Right };

  // set in the template
  engine::Ref<engine::CanvasGroup> _sheet, _icons;
  engine::Ref<animate::AnimateBase> _sheetFade;
  Object _nameOnCard, _shortPaper;                    // in place of the sheet
  std::vector<engine::Ref<TextParser>> _shortSkills;  // the first skill first

  bool IsSmall =
      false;  // then its short skills are larger, and without their dice; say so before it is built

  void Build(std::shared_ptr<CardInfoBase> card) override;
  // Without its sheet it shows name, guild and skills itself, and every tap is one on the card.
  void ShowSheet(Sheet side);

 private:
  void BuildShortSkills();
  void PutGuildOn(bool sheet);
  void MakeRoomForPaper();

  Sheet _side = Sheet::None;
  int _shortLines = 0;
};
FightCardVisual* MakeFightCard(Parent parent, const Place& place = {});

}  // namespace zolvek::ui::card
