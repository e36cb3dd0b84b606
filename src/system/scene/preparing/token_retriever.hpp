/*
 * Matches a scene, or the group that is loading now, to its preparation token by asking one
 * current context, which has to be set before either getter is used.
 */
#pragma once
#include "engine/object/component.hpp"
#include "system/names.hpp"
#include "system/scene/preparing/preparation_token.hpp"

namespace zolvek::system::scene::token {

// The tokens of the context that is being loaded, or that is there.
struct ITokenScenePreparationRetriever {
  virtual ~ITokenScenePreparationRetriever() = default;
  // Gives DEFAULT_TOKEN when no loaded group of the current context holds the scene.
  virtual PreparationToken GetToken(engine::SceneHandle scene) = 0;
  virtual PreparationToken GetTokenForCurrentScenes() = 0;
  virtual void ChangeTokenContextGenerationTo(ContextScenes& context) = 0;
};

class TokenScenePreparationRetriever : public engine::Object, public ITokenScenePreparationRetriever {
 public:
  PreparationToken GetToken(engine::SceneHandle scene) override;
  PreparationToken GetTokenForCurrentScenes() override;
  void ChangeTokenContextGenerationTo(ContextScenes& context) override;

 private:
  // Refers to the context itself, so the answers change as its loading moves on.
  engine::Ref<ContextScenes> _currentContext;
};

}  // namespace zolvek::system::scene::token
