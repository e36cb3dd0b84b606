#pragma once
#include <vector>

#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::recruitCode {

struct RecruitCodeInfo {
  std::string RecruitCode;
  int32_t SoftEarned = 0;  // for each recruit
  int32_t RecruitLevelRestriction = 0;
  std::vector<std::string> LinksShared;
  std::vector<std::shared_ptr<engine::Sprite>> LogoShared;  // one for each link
};

// The code is the player's own, which a newcomer gives beside a name. No server tells the rest: the scene
// does.
struct RecruitCodeServerScenesData : controller::ServerSceneParameter {
  recruitCode::RecruitCodeInfo RecruitCodeInfo;
};

class RecruitCodeCanvas : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<TextParser> _description;
  engine::Ref<engine::SceneObject> _products;
  engine::Event<size_t> _selected;

  void Build(const RecruitCodeInfo& info);

 private:
  void AddProduct(const RecruitCodeInfo& info, size_t index);
};

}  // namespace zolvek::ui::recruitCode

namespace zolvek::controller {

class RecruitUIController
    : public ui::controller::UIController<RecruitUIController, ui::recruitCode::RecruitCodeCanvas> {
 public:
  void BuildUi() override;
  void Selected(size_t index);
};

void BuildRecruitScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
