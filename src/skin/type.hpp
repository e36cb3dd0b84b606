#pragma once
#include "engine/text/text_layout.hpp"

// Text styles by their use.
namespace type {

using engine::TextStyle;

extern const TextStyle League, PageTitle, PopupTitle, PopupText;
extern const TextStyle Name, PanelTitle, PanelText, Second, Caption, Smallest;
extern const TextStyle Field, FieldHint, FieldError, Choice, Chat, Tab, TabOff, Chip;
extern const TextStyle Number, Amount, Countdown, OnGauge;
extern const TextStyle Empty;                              // what a list without rows says
extern const TextStyle Waiting, Toast, Skill, SkillValue;  // on paper

}  // namespace type
