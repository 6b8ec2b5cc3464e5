#pragma once

#include <string>
#include <string_view>

namespace redev::quastel::ui {

// Lets developers edit a text in their own editor: it is written into a file, which opens there, and is read
// back when they have finished.
struct TmpFileEditor {
    static std::string path();  // in the data folder

    static void WriteAndOpen(std::string_view text);  // throws if it can't be written
    static void Open();
    static std::string Read();  // throws if there is no file
};

}  // namespace redev::quastel::ui
