#pragma once
#include "engine/render/painter.hpp"

// Icons by their meaning. The first ones are single signs of the symbol fonts, the others are drawn.
namespace symbol {

inline constexpr char32_t Shop = U'\U0001F6CD', Fight = U'⚔', Survival = U'\U0001F3D5', Clan = U'\U0001F6E1';
inline constexpr char32_t History = U'\U0001F56E', Settings = U'⚙', League = U'\U0001F3C6',
                          Quests = U'\U0001F4CB', Calendar = U'\U0001F5D3', Chat = U'\U0001F5EA',
                          Emote = U'\U0001F5E8';
inline constexpr char32_t Back = U'⬅', Close = U'✖', Yes = U'✔', Add = U'✚', Search = U'\U0001F50D',
                          Reroll = U'\U0001F5D8', Edit = U'\U0001F589', Delete = U'\U0001F5D1',
                          Info = U'\U0001F6C8', Warning = U'⚠', Previous = U'❮', Next = U'❯',
                          Sound = U'\U0001F50A', Mute = U'\U0001F507', Music = U'\U0001F39C',
                          Language = U'\U0001F30D';
inline constexpr char32_t Points = U'★', RoundWon = U'◆', Time = U'⏳', Attack = U'\U0001F5E1',
                          Locked = U'\U0001F512', Star = U'✦', Hexagon = U'⬢';

inline constexpr char32_t GooglePlay = U'▶', GameCenter = U'\U0001F3AE';
// Drawn ones have numbers that no font uses.
inline constexpr char32_t Cards = 0xF0001, Mail = 0xF0002, Friends = 0xF0003, Coin = 0xF0004, Vorn = 0xF0005,
                          Key = 0xF0006;

// Any of them, centred, its longer side as given. The hole is what shows through drawn ones.
void Draw(engine::Painter&, char32_t symbol, engine::Vector2 center, float size, engine::Color top,
          engine::Color bottom, engine::Color hole);

// The currencies in their own colours.
void DrawCoin(engine::Painter&, engine::Vector2 center, float size);
void DrawVorn(engine::Painter&, engine::Vector2 center, float size);
void DrawKey(engine::Painter&, engine::Vector2 center, float size);

// Makes [vorn], [cash] and the dice usable within texts.
void RegisterInlinePictures();

}  // namespace symbol
