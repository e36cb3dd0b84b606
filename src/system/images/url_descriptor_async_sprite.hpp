#pragma once
#include <cstdint>
#include <string>

namespace AshvarKradel::image {

// Where a remote picture is. Without an authority it is on the picture server.
struct UrlDescriptorAsyncSprite {
  std::string Authority, Path, FileName;  // the path is the picture's category

  UrlDescriptorAsyncSprite() = default;
  explicit UrlDescriptorAsyncSprite(std::string filename) : FileName(std::move(filename)) {}
  UrlDescriptorAsyncSprite(std::string path, std::string filename)
      : Path(std::move(path)), FileName(std::move(filename)) {}
  UrlDescriptorAsyncSprite(std::string authority, std::string path, std::string filename)
      : Authority(std::move(authority)), Path(std::move(path)), FileName(std::move(filename)) {}
  // "http://host/a/b/c.png" is "http://host", "/a/b/" and "c.png".
  static UrlDescriptorAsyncSprite FromURI(const std::string& url);

  bool operator==(const UrlDescriptorAsyncSprite&) const = default;
  int32_t GetHashCode() const;
  bool HasFileName() const { return !FileName.empty(); }
  std::string ToString() const { return Authority + "/" + Path + "/" + FileName; }
};

}  // namespace AshvarKradel::image
