#include "system/images/url_descriptor_async_sprite.hpp"

#include <algorithm>
#include <functional>

namespace AshvarKradel::image {

// A port says nothing when it is the one that everybody uses.
static std::string WithoutUsualPort(std::string authority) {
  for (auto [scheme, port] : {std::pair("http://", ":80"), std::pair("https://", ":443")})
    if (authority.starts_with(scheme) && authority.ends_with(port))
      authority.resize(authority.size() - std::string(port).size());
  return authority;
}

UrlDescriptorAsyncSprite UrlDescriptorAsyncSprite::FromURI(const std::string& url) {
  size_t scheme = url.find("://");
  size_t host = scheme == url.npos ? 0 : scheme + 3;
  size_t pathBegin = std::min(url.find_first_of("/?#", host), url.size());
  std::string path =
      url.substr(pathBegin, std::min(url.find_first_of("?#", pathBegin), url.size()) - pathBegin);
  size_t file = path.rfind('/') + 1;
  return {WithoutUsualPort(url.substr(0, pathBegin)), path.substr(0, file), path.substr(file)};
}

int32_t UrlDescriptorAsyncSprite::GetHashCode() const {
  auto hash = [](const std::string& text) { return uint32_t(std::hash<std::string>()(text)); };
  return int32_t(hash(FileName) - 2087829359u * hash(Authority) - 1521134295u * hash(Path) - 88006668u);
}

}  // namespace AshvarKradel::image
