/*
 * Answers from the context that was set last.
 */
#include "system/scene/preparing/token_retriever.hpp"

#include "system/scene/context_scenes.hpp"

namespace zolvek::system::scene::token {

// ChangeTokenContextGenerationTo has to come before this, since there is no context to ask until
// then.
PreparationToken TokenScenePreparationRetriever::GetToken(engine::SceneHandle scene) {
  return _currentContext->GeneratePreparationTokenForScene(scene);
}

PreparationToken TokenScenePreparationRetriever::GetTokenForCurrentScenes() {
  return _currentContext->GeneratePreparationTokenForCurrentSubContext();
}

void TokenScenePreparationRetriever::ChangeTokenContextGenerationTo(ContextScenes& context) {
  _currentContext = &context;
}

}  // namespace zolvek::system::scene::token
