#pragma once

#include <string>
#include <string_view>

namespace redev::quastel::ui {

// Lets developers edit a text in their own editor. The text is written to a file, the file opens in the
// editor, and afterwards it is read again.
struct TmpFileEditor {
    static std::string path();  // returns a path in the data folder

    static void WriteAndOpen(std::string_view text);  // throws if the file can't be written
    static void Open();
    static std::string Read();  // throws if there is no file
};

}  // namespace redev::quastel::ui
