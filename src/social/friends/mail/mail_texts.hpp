#pragma once
#include "engine/names.hpp"
#include "engine/object/component.hpp"

namespace AshvarKradel::mailbox {
struct Mail;
}
namespace zolvek::time {
class ChronoDisplayerKradel;
}

namespace zolvek::ui::mailbox {

// What a row and a letter both show of a mail. Its words are a text key, or shown as they were written.
class MailTexts {
 public:
  MailTexts() = default;
  MailTexts(engine::Text* sender, engine::Text* title, engine::Text* body, engine::Text* age);

  void Show(const AshvarKradel::mailbox::Mail& mail) const;  // a body that doesn't wrap gets the first line
  engine::Text& Body() const { return *_body; }

 private:
  engine::Ref<engine::Text> _sender, _title, _body;
  engine::Ref<time::ChronoDisplayerKradel> _date;
};

}  // namespace zolvek::ui::mailbox
