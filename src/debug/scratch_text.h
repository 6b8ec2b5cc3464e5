#pragma once

#include <string>
#include <string_view>

namespace redev::quastel::ui {

// Lets a developer work on a text in his own editor: it goes into one file, opens there, and is read back
// when he is done.
struct TmpFileEditor {
    static std::string path();  // in the data folder

    static void WriteAndOpen(std::string_view text);  // throws where it can't be written
    static void Open();
    static std::string Read();  // throws where there is none
};

}  // namespace redev::quastel::ui
