#pragma once
// For headers that only name a class of this room, as <iosfwd> is for streams.

class AsyncSprite;
class GameProfileSetup;
class ImageManager;
class ParserDictionarySettings;
class TextParser;
namespace AshvarKradel::Texts {
struct IClientTextService;
}
namespace AshvarKradel::image {
struct UrlDescriptorAsyncSprite;
}
namespace zolvek::system {
class MessageHub;
}
namespace zolvek::system::scene {
class ContextScenes;
struct ISceneSwitcherSystem;
struct IScenesLauncher;
class Registration;
class TypedScene;
}  // namespace zolvek::system::scene
namespace zolvek::system::scene::load {
class SceneContextLoader;
class SceneUnloader;
}  // namespace zolvek::system::scene::load
namespace zolvek::system::scene::messenger {
struct ISceneSwitchEventMessenger;
}
namespace zolvek::system::scene::token {
struct ITokenScenePreparationRetriever;
}
namespace zolvek::system::sounds {
class SoundPlayerSystem;
}
namespace zolvek::ui {
class ScreenFrame;
}
namespace zolvek::ui::controller {
struct SwitchMenuMessage;
}
namespace zolvek::ui::popup::approve {
struct InfosPopupApprove;
}
