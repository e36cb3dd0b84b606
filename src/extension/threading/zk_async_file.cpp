/*
 * Hands a whole-file read or write to a worker and ends the busy state in the callback that
 * follows.
 */
#include "extension/threading/zk_async_file.hpp"

#include "engine/storage/files.hpp"

ZKAsyncFile::~ZKAsyncFile() = default;

void ZKAsyncFile::ReadBytes(const std::string& path) {
  _busy = true;
  _data.clear();
  // The worker gets its own copy of the path. A failed read becomes an empty text and still counts
  // as done.
  engine::RunOnWorker(
      this, [path](const engine::StopFlag&) { return engine::files::Read(path).value_or(""); },
      [this](std::string bytes) {
        _data = std::move(bytes);
        End();
      },
      _priority);
}

void ZKAsyncFile::WriteBytes(const std::string& path, std::string bytes) {
  _busy = true;
  _data = std::move(bytes);
  // The worker writes a copy, so _data stays readable here meanwhile.
  engine::RunOnWorker(
      this, [path, data = _data](const engine::StopFlag&) { return engine::files::Write(path, data); },
      [this](bool) { End(); }, _priority);
}

void ZKAsyncFile::End() {
  _busy = false;
  _done = true;
}
