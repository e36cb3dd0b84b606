/*
 * Greys graphics and gives them back their earlier state: TakeSnapShot notes the flag before it
 * sets it, and Reset writes the notes back.
 */
#include "extension/runtime/grey_scaler.hpp"

#include "engine/ui/text.hpp"

void GreySnapshots::TakeSnapShot(engine::Graphic* target) {
  _snapshots.push_back({target, target->IsGrey()});
  target->SetGrey(true);
}

void GreySnapshots::Reset() {
  for (auto& snapshot : _snapshots)
    if (snapshot.target) snapshot.target->SetGrey(snapshot.wasGrey);
  _snapshots.clear();
}

void GreyScaler::SetGrey() {
  // A second snapshot would note the grey itself as the state to return to.
  if (!_snapshots.empty()) return;
  for (auto& target : _targets)
    if (target) TakeSnapShot(target.get());
}

void GreyScalerObject::SetGrey() {
  // Restores first, so that the new snapshots hold the original flags.
  Reset();
  for (auto* graphic : Owner()->GetAll<engine::Graphic>(true))
    if (!dynamic_cast<engine::Text*>(graphic) && !graphic->Get<GrayScaleIgnore>()) TakeSnapShot(graphic);
}

GrayScaleIgnore::~GrayScaleIgnore() = default;
