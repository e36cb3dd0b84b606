#pragma once
#include "contracts/shop/entry.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::ui {
class RewardPicture;
}

namespace zolvek::controller::quest {

// One reward, large: a card whole, a booster with its name and description.
class PopupRewardInfos : public ui::BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _paper, _cardSlot, _descriptionBackground, _loadingGifDescription;
  engine::Ref<ui::RewardPicture> _image;
  engine::Ref<engine::Text> _quantity;
  engine::Ref<TextParser> _title, _description;

  void BuildWith(const AshvarKradel::Contents::Entry& entry);

 private:
  bool ShowCard(const AshvarKradel::Contents::Entry& entry);
  engine::Routine DescribeBooster(int32_t boosterId);

  engine::RoutineHandle _describing;
};

// Over what the screen has so far. It closes by its cross, its dim and the back key, and with its screen.
PopupRewardInfos* MakePopupRewardInfos(engine::Parent screen);

}  // namespace zolvek::controller::quest
