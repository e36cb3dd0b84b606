#pragma once
#include "engine/ui/shape.hpp"

// Surfaces by their use, each a recipe for a Shape. Numbers are nobody's business outside.
namespace look {

using engine::Painter;
using engine::Rect;
using engine::State;

// pages
void FeltPage(Painter&, Rect, State);
void HomeSky(Painter&, Rect, State);
void FightTable(Painter&, Rect, State);
void Dim(Painter&, Rect, State);  // behind popups

// the game's name under its cards, for a sky 1080 wide
void GameName(Painter&, Rect, State);

// on felt
void Panel(Painter&, Rect, State);
void Row(Painter&, Rect, State);
void Well(Painter&, Rect, State);  // under gauges, amounts and tabs
void DiceTray(Painter&, Rect, State);
void SelectedTab(Painter&, Rect, State);
void Chosen(Painter&, Rect, State);  // behind one of several pictures
void Badge(Painter&, Rect, State);
void Field(Painter&, Rect, State);  // selected while it is edited
void FieldWrong(Painter&, Rect, State);
void CheckBox(Painter&, Rect, State);  // selected while it is ticked
void Divider(Painter&, Rect, State);   // a line with room for a short word in its middle
void ChipOff(Painter&, Rect, State);
void ChipOn(Painter&, Rect, State);
void OwnBubble(Painter&, Rect, State);

// paper
void Paper(Painter&, Rect, State);
void PlainPaper(Painter&, Rect, State);  // without the corner ornaments
void TitleRule(Painter&, Rect, State);
void Toast(Painter&, Rect, State);
void OtherBubble(Painter&, Rect, State);
void GreenDisc(Painter&, Rect, State);
void CoralDisc(Painter&, Rect, State);

// buttons
void GreenButton(Painter&, Rect, State);
void BrassButton(Painter&, Rect, State);
void FeltButton(Painter&, Rect, State);
void PaperButton(Painter&, Rect, State);
void RedButton(Painter&, Rect, State);
void RoundButton(Painter&, Rect, State);
float ButtonLip(float height);           // what shows of a button's side; pressed, the face goes down into it
inline constexpr float kRoundDepth = 5;  // the same of a round one

// a brass medal, for the top edge of a popup
void Medal(Painter&, Rect, State);

}  // namespace look
