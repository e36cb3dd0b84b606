#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct XmlElement {
  std::string name, text;  // all the text inside it, that of its children too
  std::vector<std::pair<std::string, std::string>> attributes;
  std::vector<XmlElement> children;

  std::string Attribute(std::string_view attribute) const;     // empty when absent
  const XmlElement* Find(std::string_view elementName) const;  // itself or the first below it; null when none
};

// The document's own element; null when the text is no XML. Nothing outside the text is ever read.
std::shared_ptr<XmlElement> ParseXml(std::string_view text);

}  // namespace engine
