#include "framework/storage.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "host/storage/files.h"

namespace redev {
namespace {

TEST(FrameworkStorage, TextsAndPreferences) {
    std::string before = DataFolder();
    std::string folder =
        std::filesystem::temp_directory_path() / ("framework_storage_" + std::to_string(getpid()));
    SetDataFolder(folder);
    DiskSaveLoad disk;
    EXPECT_EQ(disk.SaveFilePath(), folder + "/gamesave.save");
    EXPECT_EQ(disk.LoadFromTextFile("terms.csv"), "");
    disk.SaveToFile("文字", "terms.csv");
    EXPECT_EQ(disk.LoadFromTextFile("terms.csv"), "文字");
    EXPECT_EQ(disk.FileName, "terms.csv");

    PlayerPrefInt slot{"FrameworkTestSlot", 3};
    EXPECT_EQ(slot.Value(), 3);
    slot.SetValue(2);
    EXPECT_EQ(slot.Value(), 2);
    EXPECT_FALSE(PlayerPrefsBool{slot.Key}.OnOff());
    slot.SetValue(1);
    EXPECT_TRUE(PlayerPrefsBool{slot.Key}.OnOff());
    SetDataFolder(before);
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace redev
