#pragma once
#include <string>

namespace AshvarKradel::image {

// Where a remote picture is. Without an authority it is on the picture server.
struct UrlDescriptorAsyncSprite {
  std::string Authority, Path, FileName;  // the path is the picture's category

  bool operator==(const UrlDescriptorAsyncSprite&) const = default;
  bool HasFileName() const { return !FileName.empty(); }
  std::string ToString() const { return Authority + "/" + Path + "/" + FileName; }
};

}  // namespace AshvarKradel::image
