#pragma once
#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "engine/ui/build.hpp"
#include "menu/home/banner.hpp"
#include "system/names.hpp"

namespace zolvek::ui::banner {

// Shows the banners in turn. It is there only when there are any.
class PubContainer : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Button> _button;
  std::vector<engine::Ref<engine::CanvasGroup>> _fades;
  engine::Ref<engine::SceneObject> _pictures, _chronoPlate;
  engine::Ref<engine::Text> _chronoText;
  engine::Ref<engine::ToggleGroup> _dots;
  float _timeBeforeSwitch = 3, _transitionTime = 0.2f;  // seconds

  void Build(Banners banners);
  void DisplayBannerAt(int index);
  void ActOnCurrentBanner();
  int FindNextBanner() const;  // -1 without any
  void SetWatched(bool isWatched) { _shouldUpdateBanners = isWatched; }

 private:
  engine::Routine FadeInOutBanners();
  engine::Routine SwitchToNextBanner();
  engine::Routine LerpImageColorAlpha(float from, float to);

  // Each keeps its picture, so that none is loaded again at its turn.
  struct Entry {
    std::unique_ptr<Banner> banner;
    engine::Ref<engine::SceneObject> picture;
    engine::Ref<engine::Toggle> dot;
  };
  std::vector<Entry> _allBanners;
  int _currentBanner = 0;
  bool _shouldUpdateBanners = true;
  engine::RoutineHandle _rotation;
};

PubContainer* MakePubContainer(engine::Parent page, const engine::Place& place);

}  // namespace zolvek::ui::banner
