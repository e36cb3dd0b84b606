#pragma once

namespace skin {

class SoundSketch;

// Quiet pieces for long evenings: slow chords, and a few notes over them that come back only after the whole
// loop.
inline constexpr double kMenuMusicSeconds = 16 * 3.6, kFightMusicSeconds = 16 * 2.6;
void DrawMenuMusic(SoundSketch& sketch);
void DrawFightMusic(SoundSketch& sketch);

}  // namespace skin
