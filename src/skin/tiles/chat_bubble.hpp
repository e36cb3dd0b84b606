#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

// One message. Set what it says, then let it find its size.
struct ChatBubble {
  Shape* box;
  Text *sender, *age, *body;
  engine::SceneObject* buttons;  // a line 84 high under the words, shown for requests

  // Others speak on paper from the left, the player on felt from the right. What awaits an answer has a
  // brass rim. Returns its height.
  float Arrange(bool own, bool request = false) const;
};
ChatBubble MakeChatBubble(Parent row);

}  // namespace skin
