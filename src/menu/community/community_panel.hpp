#pragma once
#include "engine/names.hpp"
#include "skin/names.hpp"
#include "skin/words.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::community {

// All three in the same order.
struct CommunityInfo {
  std::vector<std::string> SocialLinks;  // pages of the game's web site
  std::vector<char32_t> SocialSprites;   // their symbols
  std::vector<skin::Words> SocialNames;
};

struct CommunitySceneParameter : controller::ServerSceneParameter {
  community::CommunityInfo CommunityInfo;
};

class SocialLinksList;

class SocialLink : public engine::Component {
 public:
  // set in the template
  engine::Ref<skin::Icon> _socialIcon;
  engine::Ref<engine::Text> _socialName;

  void Build(SocialLinksList* list, int index, const skin::Words& socialName, char32_t socialIcon);
  void Selected();
  void OnClick();  // only for the log

 private:
  engine::Ref<SocialLinksList> _socialLinksList;
  int _index = 0;
};

class SocialLinksList : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> _parentOfSocialLinks;  // set in the scene

  void Build(CommunityInfo info);
  void Selected(int index);

 private:
  void InstantiateLinks();

  CommunityInfo _communityInfo;
};

class CommunityCanvas : public BaseCanvas {
 public:
  engine::Ref<SocialLinksList> _socialLinksList;  // set in the scene

  void Build(const CommunityInfo& info) { _socialLinksList->Build(info); }
};

// For a scene that names the links itself.
class CommunityAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<CommunityCanvas> _communityCanvas;
  CommunityInfo _communityInfo;

  void Adapt() override { _communityCanvas->Build(_communityInfo); }
};

}  // namespace zolvek::ui::community

namespace zolvek::ui::controller {
struct CommunityPanelServerScenesData : ServerSceneParameter {};
}  // namespace zolvek::ui::controller

namespace zolvek::controller {

class CommunityPanelUIController
    : public ui::controller::UIController<CommunityPanelUIController, ui::community::CommunityCanvas> {
 public:
  engine::Ref<ui::community::CommunitySceneParameter> _parameter;  // set in the scene

  void BuildUi() override { View().Build(_parameter->CommunityInfo); }
};

void BuildCommunityScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
