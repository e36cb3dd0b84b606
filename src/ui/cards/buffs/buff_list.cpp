/*
 * Keeps a card's buffs and their icons in two lists with matching indexes, so that a place found
 * in one serves for the other. Adding and taking go through AddIcon and TakeIcon, which change
 * both lists and then space the column anew. Lookups return a place, and one past the end becomes
 * null in BuffAt and IconAt.
 */
#include "ui/cards/buffs/buff_list.hpp"

#include <algorithm>

#include "engine/base/random.hpp"
#include "engine/layout/layout_group.hpp"
#include "system/sounds/play.hpp"
#include "ui/cards/views/card_visual.hpp"

namespace zolvek::ui::card {

void BuffList::Build(CardVisual* card) {
  _card = card;
}

void BuffList::SetBuffs(std::vector<BuffPointer> buffItems) {
  Clear();
  for (BuffPointer& buff : buffItems) AddIcon(std::move(buff));
}

void BuffList::Clear() {
  for (engine::SceneObject* icon : Owner()->Children()) engine::Destroy(icon);
  _instances.clear();
  _buffs.clear();
}

BuffItem* BuffList::AddIcon(BuffPointer buff) {
  // Icons are square and as wide as the column.
  float size = Owner()->Size().x;
  BuffItem* icon = engine::Instantiate(MakeBuffItem, this, Place{0, 0, size, size});
  // The newest is first among the children but last in the lists, so child order and list order
  // run opposite ways.
  icon->Owner()->SetAsFirstSibling();
  icon->Build(_card.get(), _buffEffect.get(), buff);
  _instances.emplace_back(icon);
  _buffs.push_back(std::move(buff));
  Space();
  return icon;
}

void BuffList::Space() {
  auto [size, room] = Owner()->Size();
  float count = float(_buffs.size());
  // Normally the gap is 0.26 of an icon. At size 100 and room 500, three icons get min(26, 200 /
  // 2) = 26, while six get -100 / 5 = -20 and overlap. The divisor is at least 1, for a lone icon
  // or none.
  _layoutGroup->SetSpacing(std::min(size * 0.26f, (room - count * size) / std::max(count - 1, 1.f)));
}

void BuffList::AddBuffAndAnimate(BuffPointer buff) {
  PlayBuffSound(*buff);
  // The icon and the list share this buff, so later changes of its amount reach both.
  AddIcon(buff)->Animate(buff);
}

void BuffList::PlayBuffSound(const BuffVisualData& buff) {
  using enum system::sounds::SoundsType;

  // HEAL and NOTHING make no sound.
  if (buff.BuffType == BuffVisualData::Type::BONUS) Play(BUFF_MUSIC);
  if (buff.BuffType == BuffVisualData::Type::SHIELD) Play(SHEILD_MUSIC);
  if (buff.BuffType == BuffVisualData::Type::MALUS) Play(DEBUFF_MUSIC);
}

BuffItem* BuffList::TakeIcon(const BuffVisualData& buff) {
  // Equality covers type, amount and description, so a buff whose amount has changed since is not
  // found by its old value.
  size_t place = PlaceOf([&](auto& other) { return other == buff; });
  if (place == _buffs.size()) return nullptr;
  BuffItem* icon = IconAt(place);
  // Both lists lose the entry at once, but the icon still exists; the caller must destroy it or
  // let it shrink away.
  _buffs.erase(_buffs.begin() + ptrdiff_t(place));
  _instances.erase(_instances.begin() + ptrdiff_t(place));
  Space();
  return icon;
}

void BuffList::RemoveBuffWithAnimation(const BuffVisualData& buff) {
  if (BuffItem* icon = TakeIcon(buff)) icon->RemoveItem();
}

void BuffList::RemoveBuffWithoutAnimation(const BuffVisualData& buff) {
  if (BuffItem* icon = TakeIcon(buff)) engine::Destroy(icon->Owner());
}

size_t BuffList::PlaceOf(const std::function<bool(const BuffVisualData&)>& isIt) const {
  return size_t(std::ranges::find_if(_buffs, [&](auto& buff) { return isIt(*buff); }) - _buffs.begin());
}

size_t BuffList::PlaceOfId(int32_t id) const {
  // Ids are kept as text, so the number is turned into digits. Buffs without a description never
  // match.
  return PlaceOf([&](auto& buff) { return buff.Buff && buff.Buff->Id == std::to_string(id); });
}

size_t BuffList::RandomPlace() const {
  // For an empty list 0 is already past the end, and so gives null.
  return _buffs.empty() ? 0 : size_t(engine::random::Range(0, int(_buffs.size())));
}

BuffPointer BuffList::GetBuffByType(BuffVisualData::Type type) const {
  return BuffAt(PlaceOf([&](auto& buff) { return buff.BuffType == type; }));
}

BuffPointer BuffList::GetBuffBySlug(const std::string& slug) const {
  return BuffAt(PlaceOf([&](auto& buff) { return buff.Buff && buff.Buff->Slug == slug; }));
}

// Upside down, so that a new icon, which comes first, stands below the others and behind their amounts.
BuffList* MakeBuffList(Parent parent, const Place& place) {
  auto* list = engine::Make<BuffList>(parent, place, "buffs");
  list->Owner()->SetLocalAngles({0, 0, 180});
  list->_layoutGroup = engine::Add<engine::VerticalLayout>(list);
  list->_layoutGroup->SetAlignment({0, 1});
  return list;
}

}  // namespace zolvek::ui::card
