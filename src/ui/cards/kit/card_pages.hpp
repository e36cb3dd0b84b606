#pragma once
#include <memory>

#include "skin/kit/kit_pages.hpp"

namespace zolvek::ui::card {

struct CardInfo;

// The real card views in all their states, on made-up cards.
std::vector<skin::KitPage> CardKitPages();

// Two of these cards, in the middle of a fight.
std::shared_ptr<CardInfo> OwnSample();
std::shared_ptr<CardInfo> FoeSample();

}  // namespace zolvek::ui::card
