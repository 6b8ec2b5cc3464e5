#pragma once

#include <string>
#include <string_view>

namespace redev::quastel::ui {

// Lets developers edit a text in their own editor. `WriteAndOpen` writes the text to a file and opens this
// file in the editor. `Read` returns the text that the developer has saved.
struct TmpFileEditor {
    static std::string path();  // returns the path of the file, which is in the data folder

    static void WriteAndOpen(std::string_view text);  // throws if the file can't be written
    static void Open();
    static std::string Read();  // throws if there is no file
};

}  // namespace redev::quastel::ui
