#pragma once
#include <functional>
#include <optional>
#include <string>

// On a worker thread: the files that lie in the folder now and whose names are meant. What is stored from now
// on stays.
void DeletePictureFiles(const std::optional<std::string>& folder,
                        std::function<bool(const std::string& name)> isMeant);
