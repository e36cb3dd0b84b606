#pragma once
#include <optional>
#include <string>

namespace image_names {

// "12" is 12.png. A name with exactly one dot has its ending already.
std::string WithEnding(const std::string& fileName, const std::string& format);

// Below the pictures' folder: "cards_bg/12.png". Nothing for names that would lead out of it, as names come
// from the server and from other players.
std::optional<std::string> SafePicturePath(const std::string& category, const std::string& fileName);

}  // namespace image_names
