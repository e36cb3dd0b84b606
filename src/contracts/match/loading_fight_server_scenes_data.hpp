#pragma once
#include <memory>
#include <string>

#include "engine/names.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::controller {

struct TipInfos {
  AshvarKradel::image::UrlDescriptorAsyncSprite AsyncSprite;
  std::shared_ptr<engine::Sprite> TipSprite;  // until that one is there
  std::string TipDescription;                 // a text key
};

struct LoadingFightInfo {
  std::string Title;
  ::zolvek::ui::controller::TipInfos TipInfos;
};

// Whoever starts a search says here what for, and from where.
struct LoadingFightServerScenesData : ServerSceneParameter {
  enum class ContextPage { FIGHT_PAGE = 0, SURVIVAL_PAGE = 1, LAST_BATTLE_PAGE = 2, TRAINING_PAGE = 3 };

  ContextPage Context = ContextPage::FIGHT_PAGE;  // where a search without a match leads back to
  std::string CurrentGameMode = "pve";            // for "play again"
  LoadingFightInfo LoadingInfos;
};

}  // namespace zolvek::ui::controller
