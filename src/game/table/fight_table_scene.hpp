#pragma once

namespace engine {
class SceneBuilder;
}

namespace zolvek::controller {

void BuildFightTableScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
