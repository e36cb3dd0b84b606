#pragma once
#include "data/contents/records/emote_data.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::emoticon {

struct EmoticonPrice {
  int32_t Price = 0;
  bool IsHardPrice = false;
};

// An emote as the menus show it. Its picture is in the category "emotes".
struct EmoticonView {
  int32_t Index = 0;  // its id
  EmoticonPrice Price;
  bool IsEnable = false, HasBeenBought = false;
  std::string IconUrl;
  int32_t IconVersion = 0;

  static EmoticonView Of(const AshvarKradel::Contents::EmoteData& emote);
};

}  // namespace zolvek::ui::emoticon

namespace zolvek::ui::controller {

// What the shop lists.
struct EmoticonsSceneParameter : ServerSceneParameter {
  std::vector<emoticon::EmoticonView> EmoticonViews;
};

// What a fight offers.
struct EmoticonsIngameSceneParameter : ServerSceneParameter {
  std::vector<emoticon::EmoticonView> EmoticonViews;
};

// The one that was just sent.
struct EmoticonIngameDisplayerSceneParameter : ServerSceneParameter {
  emoticon::EmoticonView EmoticonView;
};

}  // namespace zolvek::ui::controller
