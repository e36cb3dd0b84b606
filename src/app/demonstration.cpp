#include "app/demonstration.hpp"

#include "app/pictures.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/text_layout.hpp"
#include "engine/render/texture.hpp"

namespace zolvek::app {

using namespace engine;

static constexpr const char* kScene = "demonstration";

namespace {

constexpr Color kIvory = Rgb(0xFCF4E1), kMist = Rgb(0xA9CCC4), kInk = Rgb(0x2C2119);

// A picture with soft edges, drawn by hand.
Pixels Sun() {
  Pixels pixels{128, 128, std::vector<Color32>(128 * 128)};
  for (int y = 0; y < 128; ++y)
    for (int x = 0; x < 128; ++x) {
      float distance = (Vector2{float(x), float(y)} - Vector2{64, 64}).Length() / 64;
      pixels.At(x, y) = Color{1, 1 - distance * 0.6f, 0.3f, 1.4f - distance * 1.4f};
    }
  return pixels;
}

class Demonstration : public Component {
 public:
  void OnDraw(Painter& painter, Rect own) override {
    painter.Fill(own, Rgb(0x174A52), Rgb(0x174A52), Rgb(0x081E24), Rgb(0x081E24));
    painter.Glow({540, 300}, {900, 700}, Rgb(0x49A39F, 22));
    painter.Noise(own, 0.035f);
    Texts(painter);
    Shapes(painter);
    Pictures(painter);
  }

 private:
  void Write(Painter& painter, const char* text, Vector2 at, const TextStyle& style,
             TextOptions options = {}) {
    DrawText(painter, LayOutText(text, style, options), at, style.color);
  }

  void Texts(Painter& painter) {
    Write(painter, "Ashvar Kradel", {0, 60}, {Font::Black, 68, kIvory}, {1080, false, Align::Center});
    painter.Shadow({80, 232, 920, 330}, 48, 40, Rgb(0x02090B, 55));
    painter.Box({80, 226, 920, 330}, 48, Rgb(0xA98E5A));
    painter.Box({80, 220, 920, 330}, 48, Rgb(0xFBF2DD), Rgb(0xEEDDB8));
    painter.Outline({96, 236, 888, 298}, 34, 3, Rgb(0xB79C67, 60));
    Write(
        painter,
        "Voulez-vous vraiment quitter le combat ? Vos <color=#8A2D22><b>3 points</b></color> seront perdus : "
        "« c’est la règle » ! Привет, 你好，世界。 ♥ ♣ ♦ ♠",
        {136, 270}, {Font::Medium, 42, kInk, 58}, {808, true, Align::Center});
  }

  void Shapes(Painter& painter) {
    painter.Shadow({80, 650, 440, 140}, 42, 22, Rgb(0x02090B, 42));
    painter.Box({80, 650, 440, 130}, 42, Rgb(0x1A4E26));
    painter.Box({80, 640, 440, 130}, 42, Rgb(0x7FC544), Rgb(0x2F8030));
    painter.Outline({82, 642, 436, 126}, 40, 3, Rgb(0xFFFFFF, 60), Rgb(0xFFFFFF, 0));
    Write(painter, "Combattre", {80, 674}, {Font::Black, 50, {}}, {440, false, Align::Center});
    painter.OutlineCorners({600, 620, 180, 252}, 24, 9, Rgb(0xFFF3C9), Rgb(0xF0B84A), Rgb(0xF0B84A),
                           Rgb(0xA45A1E));
    painter.Disc({900, 720}, 86, Rgb(0x1C5059), Rgb(0x0B282F));
    painter.Ring({900, 720}, 78, 14, Rgb(0x061A1F, 90), Rgb(0x061A1F, 90));
    painter.Arc({900, 720}, 78, 14, 0, 250, Rgb(0xFBE3A2), Rgb(0xDDAE58));
    Write(painter, "17", {800, 680}, {Font::Black, 66, kIvory}, {200, false, Align::Center});
    Vector2 star[] = {{200, 850}, {280, 960}, {200, 1070}, {120, 960}};
    Color colors[] = {kIvory, kMist, kMist, kIvory};
    painter.Polygon(star, colors, 4);
    painter.Line({330, 870}, {500, 1050}, 12, kMist);
    Vector2 hills[12];
    for (int i = 0; i < 12; ++i) hills[i] = {float(i) * 100 - 10, 1780 - float(i * 53 % 90)};
    painter.Ground(hills, 12, 1920, Rgb(0x4E8C88), Rgb(0x2E6B70));
  }

  void Pictures(Painter& painter) {
    constexpr char32_t kIcons[] = {0x1F6CD, 0x2694, 0x1F3D5, 0x1F6E1, 0x1F3C6, 0x2699, 0x1F5E1, 0x2605};
    for (int i = 0; i < 8; ++i)
      painter.Icon(kIcons[i], {130 + float(i) * 117, 1180}, 80, Rgb(0xFBE3A2), Rgb(0xDDAE58), float(i) * 5);
    Sprite sun{"sun", _sun};
    painter.Picture(sun, {80, 1280, 256, 256});
    painter.grey = true;
    painter.Picture(sun, {400, 1280, 256, 256});
    painter.grey = false;
    painter.ClipTo({720, 1340, 256, 128});
    painter.Picture(sun, {720, 1280, 256, 256});
  }

  std::shared_ptr<Texture> _sun = std::make_shared<Texture>("sun", Sun());
};

void Build(SceneBuilder& scene) {
  scene.Add("page")->Add<Demonstration>();
}

}  // namespace

void RegisterDemonstration() {
  scenes::Register(kScene, Layer::Page, Build);
}

void OpenDemonstration() {
  scenes::Load(kScene);
}

void VisitDemonstration(Visitor& visitor) {
  OpenDemonstration();
  visitor.Play(0.1f);
  visitor.Save(kScene);
}

}  // namespace zolvek::app
