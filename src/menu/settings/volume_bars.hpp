#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace engine {
class Slider;
}

namespace zolvek::ui::optionInfos::volume {

struct VolumeInfo {
  float VolumeValue = 0, VolumeMax = 100;
};

struct VolumesInfo {
  VolumeInfo VolumeFx, VolumeMusic;
};

using VolumeChangeCorvoEvent = engine::Event<float /*volume*/, float /*volumeMax*/>;
using OnVolumeChange = engine::Callback<float /*percent*/>;

class VolumeBar : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Slider> _scrollBar;
  VolumeChangeCorvoEvent _onVolumeChanged;

  void Build(float volume, float volumeMax);  // tells nobody: the player has changed nothing
  void ChangeVolumeTo(float volume);
  void ChangeCurrentVolumeTo(float volume);  // the same, and tells nobody
  void OnHandleHasBeenChanged(float handle) { ChangeVolumeTo(handle * _volumeMax); }
  float GetVolumeFillAmount() const { return _volumeMax > 0 ? _currentVolume / _volumeMax : 0; }

 private:
  float _currentVolume = 0, _volumeMax = 0;
};

class VolumeBars : public engine::Component {
 public:
  engine::Ref<VolumeBar> _volumeFx, _volumeMusic;  // set in the scene
  engine::Event<float /*percent*/> OnVolumeMusicChanged, OnVolumeFxChanged;

  void Build(const VolumesInfo& volumesInfo);
  void ChangeVolumeMusic(float volume, float volumeMax);
  void ChangeVolumeFx(float volume, float volumeMax);
  void ChangeVolume(float volume, float volumeMax);  // only for the log
};

// For a scene that names the volumes itself.
class VolumeBarsAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<VolumeBars> _volumeBars;
  VolumesInfo _volumesInfo;

  void Adapt() override { _volumeBars->Build(_volumesInfo); }
};

VolumeBars* MakeVolumeBars(engine::Parent parent, const engine::Place& place);  // 200 high

}  // namespace zolvek::ui::optionInfos::volume
