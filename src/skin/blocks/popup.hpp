#pragma once
#include "skin/blocks/gauge.hpp"
#include "skin/controls/button.hpp"

namespace skin {

// The frame that every popup shares: the page behind it dimmed, a sheet of paper, a medal on its upper edge.
// Both can fade: a canvas group stands before each.
struct PopupFrame {
  Shape *dim, *paper;
  Text* title;
  Shape* rule;  // below the title
};
inline constexpr float kPopupWidth = 920;
PopupFrame MakePopupFrame(Parent screen, float height, char32_t medalIcon, const Words& title = {});

// A question with one or two answers; a lone one takes the whole width, and a long text makes the paper
// higher.
struct QuestionPopup {
  PopupFrame frame;
  Text* text;
  PushButton no, yes;
};
QuestionPopup MakeQuestionPopup(Parent screen, char32_t medalIcon = symbol::Info);

// Something is under way.
struct WaitingPopup {
  Shape *dim, *paper;
  Spinner* spinner;
  Text* text;
};
WaitingPopup MakeWaitingPopup(Parent screen);

}  // namespace skin
