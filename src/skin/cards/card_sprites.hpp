#pragma once
#include "skin/cards/card_parts.hpp"
#include "skin/sprites/sprites.hpp"

// The layers of a card. Each fills the rectangle of its image, and takes its sizes from it.
namespace sprites {

// ---- in the colours of a seal. The ground lies behind the card's picture, the frame over it.
Picture BigGround(int seal);
Picture BigFrame(int seal);
Picture SmallGround(int seal);
Picture SmallFrame(int seal);
Picture Plate(int seal);  // a dark pill or disc for a number

Picture Group(skin::card::Group group, int id);
Picture EmptyCard();  // a place where a card could be
Picture NotOwnedVeil();
Picture Tick();
Picture NewBanner();
Picture Diamond(bool earned);
Picture Shade(bool above);  // at the upper or lower edge of a picture, under a name
Picture PortraitRing();

// ---- paper
Picture CardPaper();  // the lower part of a big card
Picture SkillSheet();
Picture EmptySkill();
// White: their images give the colours.
Picture SkillWash();
Picture Stamp();

// ---- buffs
enum class Buff { Bonus, Malus, Heal, Shield };
engine::Color BuffColor(Buff buff);
Picture BuffEmblem(Buff buff);  // large, for the moment in which it lands
Picture BuffDisc(Buff buff);    // under the icon of an effect
Picture BuffSign(Buff buff);    // in place of that icon
Picture BuffAmount();

// ---- items. Rarities count from 1; 0 is an empty slot.
inline constexpr int kRarities = 3;
Picture ItemFrame(int rarity);
Picture ItemLevel(int rarity);
Picture ItemChosen();

}  // namespace sprites
