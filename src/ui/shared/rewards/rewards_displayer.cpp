/*
 * Lays rewards out as tiles and tells listeners which one was tapped. SetRewardsTo keeps the list,
 * sets the height, shows the frame and fills it; tiles are made when first needed and then reused.
 * Slot and reward share one index, which a tap relies on. The obtained mark is apart from the list
 * and changes only through SetRewardsReceived and AnimateRewardClaimed.
 */
#include "ui/shared/rewards/rewards_displayer.hpp"

#include "engine/controls/button.hpp"
#include "engine/layout/layout_group.hpp"
#include "skin/blocks/tick.hpp"
#include "skin/palette.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"
#include "ui/shared/rewards/reward_picture.hpp"

namespace zolvek::controller::quest {

void RewardsDisplayer::SetRewardsTo(std::vector<RewardEntry> rewardEntry) {
  _rewardEntry = std::move(rewardEntry);
  // The old tiles keep their pictures while hidden; the next list that isn't empty overwrites
  // them.
  if (_rewardEntry.empty()) return Hide();
  Owner()->SetSize({Owner()->Size().x, CalculateHeightFor(_rewardEntry)});
  Show();
  FillElements();
}

// With the default look, four rewards need 160 + 18 = 178 and five need 356. Nine need 356 as
// well, since there is no third row.
float RewardsDisplayer::CalculateHeightFor(const std::vector<RewardEntry>& rewardsEntry) const {
  if (rewardsEntry.empty()) return 0;
  return (_look.tile + _look.gap) * (rewardsEntry.size() > _look.perRow ? 2 : 1);
}

void RewardsDisplayer::FillElements() {
  // With four per row, ten rewards give min(10, 8) = 8 tiles.
  size_t shown = std::min(_rewardEntry.size(), 2 * _look.perRow);
  while (_slots.size() < shown) AddSlot();
  // Goes over every slot, not just the shown ones, so that tiles left from a longer list are
  // switched off.
  for (size_t i = 0; i < _slots.size(); ++i) {
    _slots[i].tile->SetActive(i < shown);
    if (i >= shown) continue;
    _slots[i].picture->Show(*_rewardEntry[i].Entry);
    _slots[i].quantity->SetText(ui::QuantityOf(*_rewardEntry[i].Entry));
  }
}

void RewardsDisplayer::AddSlot() {
  engine::Construction construction;
  // Taken before the slot is pushed, so it is the new slot's own place. Slots are only ever
  // appended, which keeps the index in the click handler right.
  size_t index = _slots.size();
  float side = _look.tile;
  auto* row = (index < _look.perRow ? _firstRow : _secondRow).get();
  engine::Shape* tile = skin::Surface(row, {0, 0, side, side}, ui::DrawRewardTile);
  tile->Owner()->SetName("reward " + std::to_string(index + 1));
  engine::Add<engine::Button>(tile)->_clicked.Add(this, [this, index] { ClickOnReward(index); });
  // The picture ends at 0.09 + 0.58 = 0.67 of the side and the quantity starts at 0.68, so they
  // don't overlap.
  auto* picture = ui::MakeRewardPicture(tile, {side * 0.21f, side * 0.09f, side * 0.58f, side * 0.58f});
  // A side of 160 gives figures of 32; below 120 the floor of 24 takes over.
  engine::TextStyle figures{engine::Font::Black, std::max(24.f, side * 0.2f), palette::kIvory};
  auto* quantity = skin::Label(tile, {8, side * 0.68f, -8, side * 0.26f}, figures, {}, engine::Align::Center);
  _slots.push_back({tile->Owner(), picture, quantity});
}

// A listener may fill the list anew.
void RewardsDisplayer::ClickOnReward(size_t index) {
  // The listener gets a copy, because a call to SetRewardsTo from inside it would free the entry
  // that a reference points to.
  if (index < _rewardEntry.size()) OnClickOnReward(RewardEntry(_rewardEntry[index]));
}

void RewardsDisplayer::AnimateRewardClaimed() {
  // The mark is built inactive, so it is switched on before its drop starts.
  SetRewardsReceived(true);
  _obtainedUIAnimation->Animate();
}

// ---- for scenes

static engine::SceneObject* MakeRowOfTiles(RewardsDisplayer* list, float y) {
  auto* row = engine::Make<engine::HorizontalLayout>(list, {0, y, 0, list->_look.tile});
  row->SetAlignment({list->_look.alignment, 0});
  row->SetSpacing(list->_look.gap);
  return row->Owner();
}

// A tick on the upper edge of the tiles, which drops into place.
static void AddObtainedMark(RewardsDisplayer* list) {
  constexpr float kSide = 64;
  engine::SceneObject* mark = skin::MakeTick(list, {0, 0, kSide, kSide})->Owner();
  mark->SetName("obtained");
  mark->SetAnchors({list->_look.alignment, 1}, {list->_look.alignment, 1});
  // Nudges the mark towards the middle: alignment 0 gives x = 16, 0.5 gives 0 and 1 gives -16.
  mark->SetAnchoredPosition({(0.5f - list->_look.alignment) * kSide / 2, -kSide / 4});
  mark->SetActive(false);
  list->_obtainedUI = mark;

  auto* drop = mark->Add<extension::runtime::ui::animate::translate::AnimateTranslateUI>();
  drop->_toAnimate = mark;
  drop->_finalTranslate = {0, kSide};
  drop->_timeAnimation = 0.26f;
  // The curve falls from 1 to 0, so the shift starts in full and ends at none, with the mark at
  // its anchored position.
  drop->_ease = engine::AnimationCurve::EaseInOut(0, 1, 1, 0);
  list->_obtainedUIAnimation = drop;
}

RewardsDisplayer* MakeRewardsDisplayer(engine::Parent parent, engine::Place place, const RewardsLook& look) {
  // The caller's height is replaced by that of one row.
  place.h = look.tile + look.gap;
  auto* list = engine::Make<RewardsDisplayer>(parent, place, "rewards");
  engine::SceneObject* frame = list->Owner();
  // The offsets are read before the pivot changes and put back after it, so the rectangle stays
  // where it was. With the pivot on the top edge, later heights grow downwards.
  engine::Vector2 low = frame->OffsetMin(), high = frame->OffsetMax();
  frame->SetPivot({0.5f, 1});
  frame->SetOffsets(low, high);
  // Must come before the rows and the mark, which read tile, gap and alignment from it.
  list->_look = look;
  list->_firstRow = MakeRowOfTiles(list, 0);
  list->_secondRow = MakeRowOfTiles(list, place.h);
  AddObtainedMark(list);
  list->Hide();
  return list;
}

}  // namespace zolvek::controller::quest
