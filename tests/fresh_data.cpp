#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "host/storage/files.h"

// Every unit test begins with an empty data folder of its own, so that tests can run side by side and none
// ever touches the developer's own saves.
namespace {

class FreshData : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Remove();
        host::SetDataFolder(_folder.string());
        host::CountDamagedFiles();  // forgets what earlier tests have damaged
    }
    void OnTestEnd(const testing::TestInfo&) override { Remove(); }

    void Remove() {
        std::error_code nothingThere;
        std::filesystem::remove_all(_folder, nothingThere);
    }

    std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / ("leftovers_test_" + std::to_string(getpid()));
};

const bool kListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FreshData);
    return true;
}();

}  // namespace
