/*
 * Defines the text styles that the screens share, each with font, size and colour. Pale colours
 * are for dark panels, ink colours for paper. Labels have fixed heights where they are made, so a
 * larger size here needs a look at those places too.
 */
#include "skin/type.hpp"

#include "skin/palette.hpp"

namespace type {

using engine::Font;
using namespace palette;

const TextStyle League{Font::Black, 68, Rgb(0xFFFDF4)};
const TextStyle PageTitle{Font::Black, 60, kIvory};
const TextStyle PopupTitle{Font::Black, 58, kInk};
const TextStyle PopupText{Font::Medium, 42, kInk, 58};

const TextStyle Name{Font::Black, 40, kIvory};
const TextStyle PanelTitle{Font::Black, 46, kIvory};
const TextStyle PanelText{Font::Medium, 34, kMist, 46};
const TextStyle Second{Font::Bold, 30, kMist};
const TextStyle Caption{Font::Bold, 28, kMist};
const TextStyle Smallest{Font::Bold, 24, kMist};

// Same font and size as the hint, so only the colour differs between the two.
const TextStyle Field{Font::Medium, 38, kIvory};
const TextStyle FieldHint{Font::Medium, 38, Rgb(0x8FB9B2)};
const TextStyle FieldError{Font::Bold, 30, kErrorText};
const TextStyle Choice{Font::Medium, 34, kIvory, 42};
// The colour is only a start, as ChatBubble::Arrange sets one for each speaker.
const TextStyle Chat{Font::Medium, 34, kIvory};
// Differs from TabOff in colour alone, so words keep their width when a tab is chosen.
const TextStyle Tab{Font::Heavy, 34, kIvory};
const TextStyle TabOff{Font::Heavy, 34, kMist};
const TextStyle Chip{Font::Bold, 31, kIvory};

const TextStyle Number{Font::Black, 28, kWhite};
const TextStyle Amount{Font::Black, 34, kIvory};
const TextStyle Countdown{Font::Bold, 26, kMist};
const TextStyle OnGauge{Font::Black, 24, kIvory};
const TextStyle Empty{Font::Bold, 36, kMist};

const TextStyle Waiting{Font::Bold, 38, kInk};
const TextStyle Toast{Font::Bold, 36, kInk};
const TextStyle Skill{Font::Bold, 36, kInk};
const TextStyle SkillValue{Font::Black, 44, kRedInk};

}  // namespace type
