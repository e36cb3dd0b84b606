#include "system/images/picture_files.hpp"

#include <filesystem>

#include "engine/platform/worker.hpp"

namespace fs = std::filesystem;

void DeletePictureFiles(const std::optional<std::string>& folder,
                        std::function<bool(const std::string& name)> isMeant) {
  if (!folder) return;
  auto now = fs::file_time_type::clock::now();
  engine::workers::Start(
      [=](const engine::StopFlag&) {
        std::error_code error, ignored;
        for (fs::directory_iterator file(*folder, error), end; !error && file != end; file.increment(error))
          if (file->is_regular_file(ignored) && file->last_write_time(ignored) <= now &&
              isMeant(file->path().filename()))
            fs::remove(file->path(), ignored);
      },
      {});
}
