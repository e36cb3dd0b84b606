#include "engine/text/text_markup.hpp"

#include <algorithm>
#include <charconv>
#include <optional>
#include <string>

#include "engine/text/text_layout.hpp"

namespace engine {

static constexpr float kLargestSize = 500;

namespace {

// One tag that is open: what it changes.
struct Tag {
  std::string_view name;  // b, i, color, size
  Color color;
  float size = 0;
};

Face FaceOf(Font font, bool bold, bool italic) {
  if (font == Font::BlackItalic) return Face::BlackItalic;
  Face face = Face(font);
  if (bold) face = face <= Face::Medium ? Face::Bold : Face::Black;
  return italic ? Face(int(face) + int(Face::Italic)) : face;
}

std::optional<Color> ParseColor(std::string_view hex) {
  uint32_t number = 0;
  auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), number, 16);
  if (error != std::errc() || end != hex.data() + hex.size()) return {};
  if (hex.size() == 6) return Rgb(number);
  if (hex.size() == 8) return Rgb(number >> 8, float(number & 255) / 2.55f);
  return {};
}

std::optional<float> ParseSize(std::string_view text, float current) {
  float number = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  std::string_view rest(end, size_t(text.data() + text.size() - end));
  if (error != std::errc() || !(number > 0) || (rest != "" && rest != "%")) return {};
  return std::min(rest == "%" ? current * number / 100 : number, kLargestSize);
}

std::string_view WithoutQuotes(std::string_view text) {
  if (text.size() >= 2 && text.front() == '"' && text.back() == '"') return text.substr(1, text.size() - 2);
  return text;
}

// <#60> is a "<" that begins no tag.
std::string_view SignOf(std::string_view number) {
  static constexpr std::string_view kSigns = "<[{(\\";
  for (const char& sign : kSigns)
    if (number == std::to_string(sign)) return {&sign, 1};
  return {};
}

class MarkupParser {
 public:
  explicit MarkupParser(const TextStyle& style) : _style(style) {}

  std::vector<TextSpan> Parse(std::string_view markup) {
    size_t plain = 0;
    for (size_t at = markup.find('<'); at != markup.npos; at = markup.find('<', at)) {
      size_t end = markup.find('>', at);
      if (end == markup.npos) break;
      std::string_view before = markup.substr(plain, at - plain);
      if (!Read(markup.substr(at + 1, end - at - 1), before)) {
        ++at;
        continue;
      }
      at = plain = end + 1;
    }
    Add(markup.substr(plain));
    return std::move(_spans);
  }

 private:
  TextSpan Look() const {
    bool bold = false, italic = false;
    TextSpan look{{}, Face::Regular, _style.size, _style.color, false};
    for (const Tag& tag : _open) {
      bold |= tag.name == "b";
      italic |= tag.name == "i";
      if (tag.name == "size") look.size = tag.size;
      if (tag.name == "color") {
        look.color = tag.color;
        look.ownColor = true;
      }
    }
    look.face = FaceOf(_style.font, bold, italic);
    return look;
  }

  void Add(std::string_view letters) {
    if (letters.empty()) return;
    _spans.push_back(Look());
    _spans.back().letters = letters;
  }

  // Adds what stood before the tag first, in its own look.
  bool Read(std::string_view tag, std::string_view before) {
    if (tag.starts_with('/')) {
      auto opened = std::find_if(_open.rbegin(), _open.rend(),
                                 [&](const Tag& open) { return open.name == tag.substr(1); });
      if (opened == _open.rend())
        return tag == "/b" || tag == "/i" || tag == "/color" || tag == "/size" ? (Add(before), true) : false;
      Add(before);
      _open.erase(std::next(opened).base());
      return true;
    }
    if (tag.starts_with('#')) {
      std::string_view sign = SignOf(tag.substr(1));
      if (sign.empty()) return false;
      Add(before);
      Add(sign);
      return true;
    }
    Tag opened{tag.substr(0, tag.find('='))};
    if (tag.starts_with("color=#")) {
      auto color = ParseColor(tag.substr(7));
      if (!color) return false;
      opened.color = *color;
    } else if (tag.starts_with("size=")) {
      auto size = ParseSize(tag.substr(5), Look().size);
      if (!size) return false;
      opened.size = *size;
    } else if (tag.starts_with("sprite name=")) {
      Add(before);
      _spans.push_back(Look());
      _spans.back().picture = FindInlinePicture(WithoutQuotes(tag.substr(12)));
      if (_spans.back().picture < 0) _spans.pop_back();
      return true;
    } else if (tag != "b" && tag != "i") {
      return false;
    }
    Add(before);
    _open.push_back(opened);
    return true;
  }

  const TextStyle& _style;
  std::vector<Tag> _open;
  std::vector<TextSpan> _spans;
};

}  // namespace

std::vector<TextSpan> ParseMarkup(std::string_view markup, const TextStyle& style) {
  return MarkupParser(style).Parse(markup);
}

TextSpan PlainSpan(std::string_view text, const TextStyle& style) {
  return {text, FaceOf(style.font, false, false), style.size, style.color, false};
}

}  // namespace engine
