#include "social/friends/mail/mail_texts.hpp"

#include "contracts/friends/i_mailbox_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/time/time_displayers.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/text.hpp"
#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::mailbox {

MailTexts::MailTexts(engine::Text* sender, engine::Text* title, engine::Text* body, engine::Text* age)
    : _sender(sender), _title(title), _body(body), _date(engine::Add<time::ChronoDisplayerKradel>(age)) {
  for (auto [text, name] : {std::pair{sender, "sender"}, {title, "title"}, {body, "text"}}) {
    text->SetPlain(true);
    text->Owner()->SetName(name);
  }
  _date->_text = DynamicText(age);
  _date->_text->_key = {"_TIME_AGO", "il y a {0}"};
}

static std::string Translated(const std::string& words) {
  return system::Get<AshvarKradel::Texts::IClientTextService>()->GetClientText(words, words);
}

// A long line ends behind a word, before it would have to shrink.
static void ShowBeginning(const std::string& body, engine::Text& label) {
  std::string line = body.substr(0, body.find('\n'));
  constexpr size_t kMostBytes = 200;
  if (line.size() > kMostBytes) line.resize(std::min(line.rfind(' ', kMostBytes), line.size()));
  label.SetText(line);
  while (label.PreferredWidth() > label.Owner()->Size().x && line.rfind(' ') != line.npos) {
    line.resize(line.rfind(' '));
    label.SetText(line.substr(0, line.find_last_not_of(" .,;:") + 1) + "…");
  }
}

void MailTexts::Show(const AshvarKradel::mailbox::Mail& mail) const {
  _sender->SetText(Translated(mail.Sender));
  _title->SetText(Translated(mail.Title));
  if (_body->IsWrapped())
    _body->SetText(Translated(mail.Body));
  else
    ShowBeginning(Translated(mail.Body), *_body);
  _date->Initialize(system::Get<AshvarKradel::Data::DataService>().get(), mail.SentDate);
}

}  // namespace zolvek::ui::mailbox
