#pragma once
// For headers that only name a class of this room, as <iosfwd> is for streams.

namespace engine {
class Button;
class CanvasGroup;
class Graphic;
class HttpTransfer;
class Image;
class InputField;
class Painter;
struct Pixels;
class SceneBuilder;
class SceneObject;
class ScrollView;
class Shape;
struct Sprite;
class Text;
class Texture;
class Toggle;
class ToggleGroup;
class Window;
}  // namespace engine
