/*
 * Runs the file helpers against real folders on disk and the path helpers mostly on plain strings.
 * The disk tests work in one folder below the engine's persistent folder and create the files they
 * need themselves. Within a test the order matters, because later checks build on what earlier
 * calls wrote or deleted. Missing files and folders are reported by the return value, while
 * operations that the file system refuses throw.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/storage/files.hpp"
#include "extension/io/ext_file.hpp"
#include "extension/io/ext_paths.hpp"
#include "support/log_recorder.hpp"

using namespace zolvek::extension::runtime;

namespace {

class Files : public testing::Test {
 protected:
  std::string folder = engine::files::PersistentFolder() + "/files";
};

TEST_F(Files, SavesIntoFoldersThatItMakes) {
  std::string path = folder + "/new/sub/file";
  EXPECT_FALSE(ExtFile::LoadFrom_AsString(path));
  ExtFile::SaveTo("x", path);
  // The flag appends, giving "xy"; without it the next save replaces the whole content.
  ExtFile::SaveTo("y", path, true);
  EXPECT_EQ(ExtFile::LoadFrom_AsBytes(path), "xy");
  ExtFile::SaveTo("z", path);
  EXPECT_EQ(ExtFile::LoadFrom_AsString(path), "z");
  // The path leads through an existing file, which cannot serve as a folder.
  EXPECT_THROW(ExtFile::SaveTo("x", path + "/below a file"), std::exception);

  std::string before = engine::files::PersistentFolder();
  // The persistent folder is a setting of the whole process, so it is remembered above and put
  // back at the end for the tests that follow.
  engine::files::SetPersistentFolder(folder);
  ExtFile::SaveToPersistentDataPath("own", "decks", "first");
  ExtFile::SaveToPersistentDataPath("nowhere", "decks", "");
  EXPECT_EQ(ExtFile::LoadFrom_AsString(folder + "/decks/first"), "own");
  // Loading takes the file's name before its folder, the reverse of saving. Both are strings, so
  // the compiler does not notice a swap.
  EXPECT_EQ(ExtFile::LoadFromPeristantDataPath_AsString("first", "decks"), "own");
  EXPECT_FALSE(ExtFile::LoadFromPeristantDataPath_AsString("", "decks"));
  engine::files::SetPersistentFolder(before);
}

TEST_F(Files, MakesFindsAndDeletesFolders) {
  LogRecorder log;
  EXPECT_FALSE(ExtFile::CreateDirectoryIfNotExist(""));
  EXPECT_TRUE(log.Has("here"));
  // All missing levels are made in one call. The second call finds its folder there already and
  // says so with false.
  EXPECT_TRUE(ExtFile::CreateDirectoryIfNotExist(folder + "/a/Resources/b/Resources"));
  EXPECT_FALSE(ExtFile::CreateDirectoryIfNotExist(folder + "/a"));
  ExtFile::SaveTo("x", folder + "/a/card.asset");

  // The search goes on inside a match, so a Resources folder within another one is found too.
  EXPECT_EQ(ExtFile::GetResourcesDirectories(folder),
            (std::vector{folder + "/a/Resources", folder + "/a/Resources/b/Resources"}));
  ExtFile::DisplayAllAssetsTypeInDirectory(folder, ExtFile::SearchOption::TopDirectoryOnly);
  // The log only grows, so the shallow search must be checked before the deep one writes the name.
  EXPECT_FALSE(log.Has("card.asset"));
  ExtFile::DisplayAllAssetsTypeInDirectory(folder, ExtFile::SearchOption::AllDirectories);
  EXPECT_TRUE(log.Has("card.asset"));

  // Without the recursive flag a folder with content is refused by an exception; deleting one that
  // is already gone merely gives false.
  EXPECT_THROW(ExtFile::DeleteADirectory(folder, false), std::exception);
  EXPECT_TRUE(ExtFile::DeleteADirectory(folder, true));
  EXPECT_FALSE(ExtFile::DeleteADirectory(folder, true));
  EXPECT_FALSE(ExtFile::DeleteDirectoryContent(folder));
  EXPECT_TRUE(ExtFile::IsDirectiryExist(folder));
  EXPECT_FALSE(ExtFile::IsDirectiryExist("/"));
}

TEST_F(Files, FreeNamesCountOn) {
  ExtFile::SaveTo("x", folder + "/file 3.txt");
  ExtFile::SaveTo("x", folder + "/file.txt");
  // Shows the free name without its folder, followed by the index that comes back with it.
  auto next = [&](const char* name, bool zero) {
    auto [path, index] = ExtPaths::RenameIncrementalFile(folder + "/" + name, zero);
    return path.substr(folder.size() + 1) + " " + std::to_string(index);
  };
  // The name with 3 is taken, so 4 is used and the returned index is already the one after it. A
  // name without a number begins at 1, or at 0 if asked.
  EXPECT_EQ(next("file 3.txt", false), "file 4.txt 5");
  EXPECT_EQ(next("file.txt", false), "file 1.txt 2");
  EXPECT_EQ(next("file.txt", true), "file 0.txt 1");
  // Nothing has this name, so it stays as it is.
  EXPECT_EQ(next("a0b.txt", false), "a0b.txt 1");
}

TEST(Paths, ChangeTheirSeparators) {
  EXPECT_EQ(ExtPaths::ReformatPathForCorvo("a\\b|c", '-'), "a/b-c");
  EXPECT_EQ(ExtPaths::ReformatPathForWindow("a/b|c"), "a\\b-c");
  EXPECT_EQ(ExtPaths::GetDirectoryFromCompletPath("a\\b\\c.txt"), "a/b");
  EXPECT_TRUE(ExtPaths::ContainIsPaths("a/b/c", {"x", "b/"}));

  // The mixed separators come out as forward slashes in both results.
  std::string own = engine::files::ApplicationFolder() + "/cards\\a";
  EXPECT_EQ(ExtFile::AssetsRelativePath(own), "Assets/cards/a");
  EXPECT_EQ(ExtPaths::ConvertAbsoluteToRelativePath(own), "Assets/cards/a");
  // A path outside the application folder comes back unchanged here, whereas the other helper
  // returns an empty text and logs a message.
  EXPECT_EQ(ExtPaths::ConvertAbsoluteToRelativePath("/else"), "/else");
  LogRecorder log;
  EXPECT_EQ(ExtFile::AssetsRelativePath("/else"), "");
  EXPECT_TRUE(log.Has("Full path does not contain"));
}

}  // namespace
