#pragma once
#include <string>

#include "engine/platform/worker.hpp"

// Reads or writes one whole file on a worker thread. What goes wrong leaves no data.
class ZKAsyncFile : public engine::Object {
 public:
  ~ZKAsyncFile() override;

  void SetPriority(engine::ThreadPriority priority) { _priority = priority; }
  void ReadBytes(const std::string& path);
  void WriteBytes(const std::string& path, std::string bytes);  // makes the folders that are missing
  void WriteCurrentData(const std::string& path) { WriteBytes(path, _data); }

  bool IsBusy() const { return _busy; }
  bool IsDone() const { return _done; }  // at least once
  bool ContainData() const { return !_data.empty(); }
  const std::string& GetData() const { return _data; }
  void SetData(std::string data) { _data = std::move(data); }
  void Dispose() { _data.clear(); }

 private:
  void End();

  std::string _data;
  engine::ThreadPriority _priority = engine::ThreadPriority::Normal;
  bool _busy = false, _done = false;
};
