#pragma once
#include "engine/base/color.hpp"

// The colours by name. Felt is the table, paper is what speaks or is held, brass has value or is selected.
namespace palette {

using engine::Color;
using engine::Rgb;

inline constexpr Color kIvory = Rgb(0xFCF4E1), kMist = Rgb(0xA9CCC4);  // texts on felt
inline constexpr Color kInk = Rgb(0x2C2119), kSoftInk = Rgb(0x6F5A43), kRedInk = Rgb(0x8A2D22);  // on paper
inline constexpr Color kPaper = Rgb(0xFBF2DD), kPaperLow = Rgb(0xEEDDB8), kPaperEdge = Rgb(0xA98E5A),
                       kPaperLine = Rgb(0xB79C67);
inline constexpr Color kBrass = Rgb(0xFBE3A2), kBrassLow = Rgb(0xDDAE58), kBrassDark = Rgb(0x8F6429),
                       kBrassDeepest = Rgb(0x4E3414), kInkOnBrass = Rgb(0x3F280C);
inline constexpr Color kGreen = Rgb(0x7FC544), kGreenLow = Rgb(0x2F8030);
inline constexpr Color kCoral = Rgb(0xFF7A5C), kCoralLow = Rgb(0xDB3A2E), kErrorText = Rgb(0xFF9A80);
inline constexpr Color kSky = Rgb(0x63B7B0), kSkyLow = Rgb(0x2C7F83);
inline constexpr Color kWhite = Rgb(0xFFFFFF), kBlack = Rgb(0x000000), kShadow = Rgb(0x02090B);
inline constexpr Color kIcon = Rgb(0xFFFAEE),
                       kIconLow = Rgb(0xE9DDBF);  // symbols on round buttons and medals

constexpr Color Mix(Color a, Color b, float t) {
  return a + (b - a) * t;
}

}  // namespace palette
