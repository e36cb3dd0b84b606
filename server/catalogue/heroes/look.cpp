/*
 * Holds the fixed table of looks and hands out its rows by number. A row lists kind, gear, the
 * colours of skin, hair, cloth, trim and eyes, then the held symbol and, where needed, the beard.
 * The values are matched by position alone, so two swapped colours would still compile. A row's
 * place is its character's number, so inserting or moving one changes the portraits of the others.
 */
#include "server/catalogue/heroes/look.hpp"

#include <iterator>

namespace server::hero {

// In the order of the catalogue's characters.
static constexpr Look kLooks[20] = {
    {Kind::Human, Gear::Circlet, 0xF0C29A, 0xB5432A, 0x2F6E74, 0xE9C176, 0x2E6B4A, U'\U0001F5E1'},   // Aldra
    {Kind::Raven, Gear::Helmet, 0x39435E, 0x232B40, 0x7A2F2A, 0xE3B765, 0xF3C34E, 0},                // Corvin
    {Kind::Merrow, Gear::Circlet, 0x7CC9BE, 0x2C6FA0, 0x244C86, 0xF2E3B8, 0x153B5C, U'\U0001FA84'},  // Ondine
    {Kind::Wolf, Gear::None, 0xA9988A, 0x5F5249, 0x4E6B3A, 0xD9A75A, 0xF0B63C, U'➳'},                // Fenn
    {Kind::Human, Gear::Crown, 0xF3D2B3, 0xE9E4DA, 0x2E6B45, 0xF0CB7C, 0x3E5F8A, 0},              // Dame Orle
    {Kind::Raven, Gear::Hat, 0x5A4A78, 0x3A2E56, 0x8A3F78, 0xE8C98A, 0xF5D76A, U'\U0001FA84'},    // Brume
    {Kind::Sylvan, Gear::Leaves, 0x9CBF7A, 0x4E8A3F, 0xE9E2CC, 0x9A7A3E, 0x2F4A22, U'⚕'},         // Lierre
    {Kind::Cat, Gear::Plume, 0xD98A4A, 0x9C5426, 0x7A2A3C, 0xF0CB7C, 0x7BC24A, 0},                // Sorrel
    {Kind::Human, Gear::Crown, 0xE6B48E, 0x2A2230, 0x4A3A86, 0xE6E1F2, 0x4C3F8F, 0},              // Ysolde
    {Kind::Raven, Gear::Beret, 0x2E3547, 0x1B2030, 0x9A6A2E, 0xE8DDBE, 0xE98A4A, U'\U0001FAB6'},  // Nocturne
    {Kind::Merrow, Gear::Wings, 0x8FD0D8, 0x3A8C9C, 0xB5623A, 0xF2E3B8, 0x1B4A5C, 0},             // Petra
    {Kind::Sylvan, Gear::None, 0xB08A62, 0x6A4428, 0x4A2F4F, 0xD8C9A0, 0xF0C24A, U'\U0001F577'},  // Ourse
    {Kind::Human, Gear::Goggles, 0xD39A72, 0x8A3A22, 0x6A4A34, 0xC9A05A, 0x3A5A6A, U'⚒', true},   // Kaol
    {Kind::Wolf, Gear::None, 0x7E8FA3, 0x414E63, 0x3A4A66, 0xB9C7D6, 0x8FD0F0, U'\U0001FA93'},    // Tarn
    {Kind::Merrow, Gear::Ice, 0xB9D6EE, 0x6FA0D0, 0x3A5A9A, 0xE6F2FA, 0x2A4A8A, U'\U0001FA84'},   // Hivrel
    {Kind::Cat, Gear::Helmet, 0x9A9AA6, 0x5E5E6C, 0x3E6A86, 0xC9D3DC, 0xF0C24A, 0},               // Griselin
    {Kind::Sylvan, Gear::Hood, 0xA9C48A, 0x6A8A3E, 0x3E6A46, 0xD9B86A, 0x2F4A22, U'➳'},           // Alwen
    {Kind::Cat, Gear::Hood, 0xF0E4D0, 0xD3B890, 0xD8E2DA, 0x8FC0A6, 0x4AA0C8, U'⚕'},              // Isaure
    {Kind::Wolf, Gear::Circlet, 0x6A5A6E, 0x3A2E42, 0x8A2F36, 0xE9C176, 0xF07A4A, U'\U0001F5E1'},  // Vesprin
    {Kind::Human, Gear::Plume, 0xC98A62, 0x4A2A1E, 0x2F7A86, 0xF0CB7C, 0x5A3A1E, U'\U0001FAB6'},  // Mirandole
};

// The remainder keeps every number inside the table: 19 gives the last row, 20 the first again and
// 23 the fourth. The table lasts as long as the program, so callers may keep the reference, as
// Figure does.
const Look& LookOf(size_t character) {
  return kLooks[character % std::size(kLooks)];
}

}  // namespace server::hero
