#pragma once
#include <string>
#include <string_view>

// What a player wrote, fit to stand within a text or as one of its variables: it shows letter for letter on
// one line, and no tag, [word], {0} or \n in it takes effect. A whole label of a player's words needs only
// Text::SetPlain.
std::string Verbatim(std::string_view words);
