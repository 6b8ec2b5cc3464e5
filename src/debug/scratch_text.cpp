/*
 * Exchanges text with an outside editor through one fixed file. Reading and writing use the bare
 * file name, while the full path serves the link and the error messages.
 */
#include "debug/scratch_text.h"

#include <stdexcept>

#include "framework/storage.h"
#include "host/storage/files.h"

namespace redev::quastel::ui {
namespace {

constexpr std::string_view kFile = "editorFile.txt";

}  // namespace

std::string TmpFileEditor::path() {
    return host::DataFolder() + "/" + std::string(kFile);
}

void TmpFileEditor::WriteAndOpen(std::string_view text) {
    if (!host::WriteFile(kFile, text)) {
        throw std::runtime_error("can't write " + path());
    }
    // Reached only after a successful write, so a failure doesn't open an outdated text.
    Open();
}

void TmpFileEditor::Open() {
    OpenInFileBrowser::OpenWithApplication("file://" + path());
}

std::string TmpFileEditor::Read() {
    if (auto text = host::ReadFile(kFile)) {
        return *std::move(text);
    }
    throw std::runtime_error("can't read " + path());
}

}  // namespace redev::quastel::ui
