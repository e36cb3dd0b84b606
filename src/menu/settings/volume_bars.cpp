#include "menu/settings/volume_bars.hpp"

#include "engine/base/number_text.hpp"
#include "engine/controls/slider.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/controls/pickers.hpp"
#include "skin/symbols.hpp"

namespace zolvek::ui::optionInfos::volume {

void VolumeBar::Build(float volume, float volumeMax) {
  _volumeMax = std::max(volumeMax, 0.f);
  ChangeCurrentVolumeTo(volume);
}

void VolumeBar::ChangeCurrentVolumeTo(float volume) {
  _currentVolume = std::clamp(volume, 0.f, _volumeMax);
  _scrollBar->SetValueSilently(GetVolumeFillAmount());
}

void VolumeBar::ChangeVolumeTo(float volume) {
  ChangeCurrentVolumeTo(volume);
  _onVolumeChanged(_currentVolume, _volumeMax);
}

static float InPercent(float volume, float volumeMax) {
  return volumeMax > 0 ? volume * 100 / volumeMax : 0;
}

void VolumeBars::Build(const VolumesInfo& volumesInfo) {
  _volumeFx->Build(volumesInfo.VolumeFx.VolumeValue, volumesInfo.VolumeFx.VolumeMax);
  _volumeMusic->Build(volumesInfo.VolumeMusic.VolumeValue, volumesInfo.VolumeMusic.VolumeMax);
}

void VolumeBars::ChangeVolumeMusic(float volume, float volumeMax) {
  OnVolumeMusicChanged(InPercent(volume, volumeMax));
}

void VolumeBars::ChangeVolumeFx(float volume, float volumeMax) {
  OnVolumeFxChanged(InPercent(volume, volumeMax));
}

void VolumeBars::ChangeVolume(float volume, float volumeMax) {
  engine::LogInfo("Volume has been changed at " + engine::TextForm(volume) + "/" +
                  engine::TextForm(volumeMax));
}

static VolumeBar* MakeVolumeBar(engine::Parent bars, float y, const char* name, char32_t symbol,
                                const skin::Words& words) {
  auto* bar = engine::Make<VolumeBar>(bars, {0, y, 0, skin::kPickerHeight}, name);
  skin::MakeIcon(bar, {4, 22, 52, 52}, symbol, palette::kBrass, palette::kBrassLow);
  skin::Label(bar, {80, 0, 210, 0}, type::Field, words);
  bar->_scrollBar = skin::MakeSlider(bar, {300, 0});
  bar->_scrollBar->_changed.Add(bar, &VolumeBar::OnHandleHasBeenChanged);
  return bar;
}

VolumeBars* MakeVolumeBars(engine::Parent parent, const engine::Place& place) {
  auto* bars = engine::Make<VolumeBars>(parent, place);
  bars->_volumeMusic = MakeVolumeBar(bars, 0, "music", symbol::Music, {"_SETTINGS_MUSIC", "Musique"});
  bars->_volumeFx = MakeVolumeBar(bars, 104, "effects", symbol::Sound, {"_SETTINGS_EFFECTS", "Effets"});
  bars->_volumeMusic->_onVolumeChanged.Add(bars, &VolumeBars::ChangeVolumeMusic);
  bars->_volumeFx->_onVolumeChanged.Add(bars, &VolumeBars::ChangeVolumeFx);
  return bars;
}

}  // namespace zolvek::ui::optionInfos::volume
