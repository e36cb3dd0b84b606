#pragma once

namespace engine {
class SceneBuilder;
}

namespace skin {

// Every part of the look side by side: where it is tried, compared and mended.
void BuildBlocksPage(engine::SceneBuilder& scene);
void BuildCardsPage(engine::SceneBuilder& scene);
void BuildQuestionPage(engine::SceneBuilder& scene);
void RegisterKitPages();  // "kit/blocks", "kit/cards", "kit/question"

}  // namespace skin
