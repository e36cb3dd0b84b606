#pragma once
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

// Gives an empty corpus folder, the last argument, its first inputs. Call it from LLVMFuzzerInitialize.
inline void PlantSeeds(int count, char** arguments, const std::vector<std::string>& seeds) {
  std::filesystem::path folder = arguments[count - 1];
  if (!std::filesystem::is_directory(folder) || !std::filesystem::is_empty(folder)) return;
  for (size_t i = 0; i < seeds.size(); ++i)
    std::ofstream(folder / ("seed" + std::to_string(i)), std::ios::binary) << seeds[i];
}

inline std::vector<std::string> LinesOf(const char* path) {
  std::vector<std::string> lines;
  std::ifstream file(path);
  for (std::string line; std::getline(file, line);) lines.push_back(line);
  return lines;
}
