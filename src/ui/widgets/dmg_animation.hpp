#pragma once
#include <string>

#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"

namespace skin {
enum class Effect;
}

namespace zolvek::extension::runtime::ui::animate {

namespace timeline {
class AnimateTimeLine;
}

// Words that float over a card: damage, healing, what a buff does.
class DmgAnimation final : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _dmg;
  engine::Ref<timeline::AnimateTimeLine> _timeLine;
  engine::Ref<TextParser> _textParser;  // optional
  engine::Ref<engine::Text> _remarks;   // optional: takes the lines after the first, in smaller letters

  void Build(const std::string& text, TextVariables variables = {});
  void Build(const std::string& text, engine::Color textColor, TextVariables variables = {});
  void Animate();
  void Close();
};

// Templates. They stand in the middle of their parent, spring up, stay, rise and fade, and destroy
// themselves.
DmgAnimation* BuildFloatingNumber(engine::Parent parent, skin::Effect effect);
DmgAnimation* BuildFloatingWords(engine::Parent parent);  // parsed, and in the colour that Build gives

}  // namespace zolvek::extension::runtime::ui::animate
