/*
 * Defines Palette's virtual destructor in one place, outside the header.
 */
#include "skin/palette_asset.hpp"

Palette::~Palette() = default;
