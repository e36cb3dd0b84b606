#pragma once
// For headers that only name a class of this room, as <iosfwd> is for streams.

namespace skin {
class Avatar;
class Badge;
class Gauge;
class Glide;
class Glory;
class Icon;
class Landscape;
class PanelColumn;
}  // namespace skin
