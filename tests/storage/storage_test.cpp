/*
 * Tests how values are written as JSON and read back, and how files and preferences survive
 * failures. The storage tests use real files in the data folder and put obstacles in the way: a
 * folder, a link to itself, a pipe, or a plain file where a folder should be. A write goes through
 * a temporary file with the ending .new, and unreadable files are set aside with the ending
 * .damaged. Several checks depend on the order of the steps before them.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "host/base/log.h"
#include "host/storage/files.h"
#include "host/storage/json.h"
#include "host/storage/preferences.h"

namespace host {
namespace {

TEST(Json, WritesMembersInOrderAndReadsTheSameValuesBack) {
    Json value = Json::Object();
    value.Add("zulu", 1);
    // A float is written with the few digits that identify it, 0.1, and not with those of the
    // nearest double. Reading them gives the same float again.
    value.Add("alpha", 0.1f);
    value.Add("text", "胃袋 \"7\"\n");
    value.Add("list", std::vector<int>{1, 2});
    value.Add("none", Json::List());
    value.Add("on", true);
    std::string text = value.Write();
    EXPECT_EQ(text, R"({"zulu":1,"alpha":0.1,"text":"胃袋 \"7\"\n","list":[1,2],"none":[],"on":true})");
    Json read;
    ASSERT_TRUE(Json::Read(text, read));
    EXPECT_EQ(read.Write(), text);
    EXPECT_EQ(read.Float("alpha"), 0.1f);
}

TEST(Json, BrokenInputGivesAReasonAndWrongKindsGiveDefaults) {
    Json value;
    // Empty text, an object cut short, text after the end, and a thousand lists that are never
    // closed.
    for (std::string text :
         {std::string(""), std::string("{\"a\":"), std::string("{\"a\":1}x"), std::string(1000, '[')}) {
        std::string reason;
        EXPECT_FALSE(Json::Read(text, value, &reason)) << text;
        EXPECT_FALSE(reason.empty());
        EXPECT_TRUE(value.IsNull());
    }
    // A value of the wrong kind gives the caller's default, while a number too large for an int is
    // held at the largest int.
    ASSERT_TRUE(Json::Read(R"({"a":"text","b":1e99,"c":null,"d":99999999999})", value));
    EXPECT_EQ(value.Int("a", 7), 7);
    EXPECT_EQ(value.Int("b"), 2147483647);
    EXPECT_EQ(value.Int("d"), 2147483647);
    EXPECT_EQ(value.Text("c", "x"), "x");
    // A lone byte FF is not valid UTF-8, so the replacement character U+FFFD is written for it.
    EXPECT_EQ(Json("\xff").Write(), "\"\xEF\xBF\xBD\"");
}

TEST(Json, FindsTheLastOfANameInALargeObjectToo) {
    Json value = Json::Object();
    for (int i = 0; i < 100'000; ++i) {
        // The names repeat after 60,000, so "dish 7" is set at 7 and again at 60,007, and the
        // later value must win.
        value["dish " + std::to_string(i % 60'000)] = i;
    }
    EXPECT_EQ(value.Members().size(), 60'000u);
    EXPECT_EQ(value.Int("dish 7"), 60'007);
    value.Add("dish 7", 1);
    EXPECT_EQ(value.Int("dish 7"), 1);
    EXPECT_EQ(value.Find("dish"), nullptr);
    Json copy;
    ASSERT_TRUE(Json::Read(value.Write(), copy));
    EXPECT_EQ(copy.Int("dish 7"), 1);
}

class Storage : public testing::Test {
protected:
    // Taken when the test starts, so it still names the first folder after a change of data
    // folder.
    std::filesystem::path _folder = DataFolder();
};

TEST_F(Storage, AFailedWriteKeepsTheOldFileAndLeavesNothingHalfWritten) {
    EXPECT_TRUE(WriteFile("slot.sav", "old"));
    std::filesystem::create_directory(_folder / "slot.sav.new");  // a folder in place of the temporary file
    EXPECT_FALSE(WriteFile("slot.sav", "new"));
    EXPECT_EQ(ReadFile("slot.sav"), "old");
    std::filesystem::remove(_folder / "slot.sav.new");
    EXPECT_TRUE(WriteFile("slot.sav", ""));
    EXPECT_EQ(ReadFile("slot.sav"), "");
    // A missing file gives no value, which differs from the empty text of an empty file.
    EXPECT_EQ(ReadFile("missing"), std::nullopt);
    EXPECT_TRUE(RenameDamagedFile("slot.sav"));
    EXPECT_EQ(ListFiles(), std::vector<std::string>{"slot.sav.damaged"});
}

TEST_F(Storage, AFolderIsForOneProgramUntilItEndsInWhateverWay) {
    const pid_t first = fork();
    if (first == 0) {
        const bool isHis = LockDataFolder(), isAnothersToo = LockDataFolder();
        // The lock has to end with the process, because _exit runs no destructors that could
        // release it.
        _exit(isHis && !isAnothersToo ? 0 : 1);  // as if killed
    }
    int result = -1;
    // The parent waits until the child is gone, as the folder stays locked until then.
    waitpid(first, &result, 0);
    EXPECT_EQ(result, 0);
    EXPECT_TRUE(LockDataFolder());
}

TEST_F(Storage, AFileThatCantBeReadIsThereAndCanBeKept) {
    namespace fs = std::filesystem;
    fs::create_symlink("slot.sav", _folder / "slot.sav");  // nobody can read a link to itself
    EXPECT_TRUE(FileExists("slot.sav"));
    EXPECT_EQ(ReadFile("slot.sav"), std::nullopt);
    EXPECT_TRUE(WriteFile("slot.sav", "new", OldFile::KeptAside));
    EXPECT_EQ(ReadFile("slot.sav"), "new");
    EXPECT_TRUE(fs::is_symlink(_folder / "slot.sav.damaged"));
    EXPECT_EQ(CountDamagedFiles(), 1);

    // The limit is 2 bytes and the file has 3.
    EXPECT_EQ(ReadFile("slot.sav", 2), std::nullopt) << "too large";
    // With the temporary name blocked, the write fails before the old file is moved, so the old
    // one stays in place.
    fs::create_directory(_folder / "slot.sav.new");
    EXPECT_FALSE(WriteFile("slot.sav", "newer", OldFile::KeptAside));
    EXPECT_EQ(ReadFile("slot.sav"), "new") << "the new one has to be whole first";
    // The failed write set nothing aside, and the link counted above is not counted a second time.
    EXPECT_EQ(CountDamagedFiles(), 0);
}

TEST_F(Storage, ALinkStaysAndAPipeHoldsNothingUp) {
    namespace fs = std::filesystem;
    fs::create_directory(_folder / "shared");
    fs::create_symlink("shared/slot.sav", _folder / "slot.sav");
    for (const char* text : {"first", "second"}) {
        // Opening a pipe that nobody reads would block a plain write for ever. It stands beside
        // the link's target, where the temporary file belongs. That it can be created again in the
        // second round shows that the first write cleared it away.
        ASSERT_EQ(::mkfifo((_folder / "shared/slot.sav.new").c_str(), 0600), 0);
        EXPECT_TRUE(WriteFile("slot.sav", text));
        EXPECT_EQ(ReadFile("shared/slot.sav"), text);
        EXPECT_TRUE(fs::is_symlink(_folder / "slot.sav"));
    }
}

TEST_F(Storage, AFolderThatCantBeWrittenIsToldOnce) {
    WriteFile("file", "in the way");
    int errors = LogErrors();
    // No folder can be created below a plain file, so both the write and the saving of the
    // preference fail, yet one error is logged. The preference can still be read in this run.
    SetDataFolder((_folder / "file" / "data").string());
    EXPECT_FALSE(WriteFile("slot.sav", "new"));
    SetPreference("volume", 50);
    EXPECT_EQ(PreferenceInt("volume"), 50);
    EXPECT_EQ(LogErrors(), errors + 1);
}

TEST_F(Storage, PreferencesSurviveARestartAndADamagedFile) {
    SetPreference("SaveSlotIndex", 2);
    std::string folder = DataFolder();
    // Changing the folder and coming back stands for a restart: the value has to come from the
    // disk.
    SetDataFolder(folder + "/other");
    EXPECT_FALSE(HasPreference("SaveSlotIndex"));
    SetDataFolder(folder);
    EXPECT_EQ(PreferenceInt("SaveSlotIndex"), 2);
    SetDataFolder(folder + "/other");
    // The answer doesn't matter. The call makes the preferences be looked up in the other folder
    // before the first folder's file is spoilt.
    HasPreference("x");
    WriteFile(folder + "/preferences.json", "{garbage");
    SetDataFolder(folder);
    EXPECT_EQ(PreferenceInt("SaveSlotIndex", 5), 5);
    EXPECT_TRUE(FileExists("preferences.json.damaged"));
}

}  // namespace
}  // namespace host
