/*
 * Puts finished words into a label on the screen or in the world and sets its font region. The
 * size stays, and without a LocalizationManager the region does, too.
 */
#include "localization/translated_words.h"

#include "localization/localization_manager.h"

namespace redev {
namespace {

void Show(std::string& text, host::TextStyle& style, std::string_view words) {
    text = words;
    if (const LocalizationManager* manager = LocalizationManager::Instance) {
        style.Region = manager->CurrentFont().Region;
    }
}

}  // namespace

void ShowTranslated(host::Text& label, std::string_view words) {
    Show(label.Words, label.Style, words);
}
void ShowTranslated(host::Label& label, std::string_view words) {
    Show(label.Text, label.Style, words);
}

}  // namespace redev
