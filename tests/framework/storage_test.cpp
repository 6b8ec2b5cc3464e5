/*
 * Writes and reads back a text file and two kinds of preference, and checks what a reader gets
 * before anything is written.
 */
#include "framework/storage.h"

#include <gtest/gtest.h>

#include "host/storage/files.h"

namespace redev {
namespace {

TEST(FrameworkStorage, TextsAndPreferences) {
    DiskSaveLoad disk;
    EXPECT_EQ(disk.SaveFilePath(), DataFolder() + "/gamesave.save");
    EXPECT_EQ(disk.LoadFromTextFile("terms.csv"), "");
    disk.SaveToFile("文字", "terms.csv");
    EXPECT_EQ(disk.LoadFromTextFile("terms.csv"), "文字");
    EXPECT_EQ(disk.FileName, "terms.csv");

    PlayerPrefInt slot{"FrameworkTestSlot", 3};
    EXPECT_EQ(slot.Value(), 3);
    slot.SetValue(2);
    EXPECT_EQ(slot.Value(), 2);
    // Both preferences share one key. The 2 stored as a number doesn't count as on until SetOnOff
    // writes to it.
    EXPECT_FALSE(PlayerPrefsBool{slot.Key}.OnOff());
    PlayerPrefsBool{slot.Key}.SetOnOff(true);
    EXPECT_TRUE(PlayerPrefsBool{slot.Key}.OnOff());
}

}  // namespace
}  // namespace redev
