/*
 * Shows translated texts in labels on the screen and in the world. A TextLocalizer takes the
 * label's text and size once, when it is created, and Refresh translates from these, so a change
 * of language doesn't start from a text that is already translated. LocalizeOnStart wraps a
 * TextLocalizer, while LocalizeOnStartTMP writes to its label directly. Both translate in Start
 * and again in OnEnable, which does nothing before Start has run.
 */
#include "localization/text_localizer.h"

#include <span>

#include "framework/text.h"
#include "host/scene/object.h"
#include "localization/localization_manager.h"

namespace redev {
namespace {

// The smallest size to which a label's text can shrink, as a fraction of its original size.
constexpr float kSmallestShare = 0.5f;

// Without a LocalizationManager, for example when a scene is tested alone, the text isn't changed.
std::string Translated(std::string_view text) {
    const LocalizationManager* manager = LocalizationManager::Instance;
    return manager ? manager->Translate(text) : std::string(text);
}

FontRegion CurrentRegion() {
    const LocalizationManager* manager = LocalizationManager::Instance;
    return manager ? manager->CurrentFont().Region : FontRegion::TraditionalChinese;
}

}  // namespace

TextLocalizer::TextLocalizer(host::Text& label) : _text(label) {
    Bind();
}
TextLocalizer::TextLocalizer(Label& label) : _label(label) {
    Bind();
}
// The label must still have its untranslated text and original size here, because the text becomes
// the key for Refresh and the size the base for SetText.
void TextLocalizer::Bind() {
    Style().Overflow = TextOverflow::Show;
    _originFontSize = static_cast<int>(Style().Size);
    _originalText = Text();
}

void TextLocalizer::Refresh() {
    SetText(Translated(_originalText));
}

const std::string& TextLocalizer::Text() const {
    return _label ? _label->Text : _text->Words;
}
void TextLocalizer::SetText(std::string_view text) {
    // Starts from the original size, not the current one, or repeated calls would enlarge the text
    // again and again. In English, 20 gives 30 each time.
    Style().Size = static_cast<float>(LocalizationManager::GetFoitSize(_originFontSize));
    Style().Region = CurrentRegion();
    SetRawText(text);
}
void TextLocalizer::SetRawText(std::string_view text) {
    Words() = text;
}

void TextLocalizer::SetOriginText(std::string_view source) {
    SetTextFormated(source, {});
}
void TextLocalizer::SetTextFormated(std::string_view source, std::initializer_list<std::string> values) {
    std::string text(source);
    const bool isTranslated =
        LocalizationManager::Instance && LocalizationManager::Instance->TryTranslate(source, text);
    // The values are filled in after the lookup, because the table has the text with its
    // placeholders.
    SetText(values.size() == 0 ? text : FormatText(text, std::span(values.begin(), values.size())));
    // SetText has just applied the player's font and size, so this has to come after it. An
    // English text shown in place of a missing translation gets the default setting, too.
    if (!isTranslated) {
        DefaultSetting();
    }
}

void TextLocalizer::DefaultSetting() {
    const LocalizationManager* manager = LocalizationManager::Instance;
    Style().Size = static_cast<float>(_originFontSize);
    Style().Region = manager ? manager->DefaultFont.Region : FontRegion::TraditionalChinese;
}

float TextLocalizer::FontSize() const {
    return Style().Size;
}
void TextLocalizer::SetAutoSize(bool autoSize) {
    // In English, a label of original size 20 is shown at 30 and may shrink to 10.
    Style().SmallestSize = autoSize ? static_cast<float>(_originFontSize) * kSmallestShare : 0;
}
bool TextLocalizer::Overflow() const {
    return Style().Overflow == TextOverflow::Show;
}
void TextLocalizer::SetOverflow(bool overflow) {
    Style().Overflow = overflow ? TextOverflow::Show : TextOverflow::Cut;
}
Color TextLocalizer::GetColor() const {
    return _label ? _label->Style.Tint : _text->Tint;
}
void TextLocalizer::SetColor(Color color) {
    (_label ? _label->Style.Tint : _text->Tint) = color;
}
// Also null for a TextLocalizer that was created without a label, so LocalizeOnStart can test its
// own before Start.
Object* TextLocalizer::Owner() const {
    return _label ? &_label->Owner() : _text ? &_text->Owner() : nullptr;
}

const TextStyle& TextLocalizer::Style() const {
    return _label ? _label->Style : _text->Style;
}
TextStyle& TextLocalizer::Style() {
    return _label ? _label->Style : _text->Style;
}
std::string& TextLocalizer::Words() {
    return _label ? _label->Text : _text->Words;
}

void Refresh(std::vector<TextLocalizer>& localizers) {
    for (TextLocalizer& localizer : localizers) {
        if (localizer) {
            localizer.Refresh();
        }
    }
}

void LocalizeOnStartTMP::Fields(FieldList& fields) {
    fields.Add("Label", Label);
}
void LocalizeOnStartTMP::OnEnable() {
    ChangeLanguage();
}
void LocalizeOnStartTMP::Start() {
    if (!Label) {
        Label = Owner().Get<host::Text>();
    }
    // Must be stored before Show replaces the words.
    _original = Label->Words;
    Show(Translated(_original));
}
void LocalizeOnStartTMP::ChangeLanguage() {
    if (!_original.empty()) {
        Show(Translated(_original));
    }
}
void LocalizeOnStartTMP::Show(std::string_view text) {
    Label->Style.Size = static_cast<float>(LocalizationManager::FontSize());
    Label->Style.Region = CurrentRegion();
    Label->Words = text;
}

void LocalizeOnStart::Fields(FieldList& fields) {
    fields.Add("Label", Label);
    fields.Add("Original", Original);
}
void LocalizeOnStart::Start() {
    if (!Label) {
        Label = Owner().Get<host::Text>();
    }
    if (auto* inWorld = Label ? nullptr : Owner().Get<host::Label>()) {
        _localizer = TextLocalizer(*inWorld);
        _localizer.Refresh();
        return;
    }
    // The label must show Original before the TextLocalizer is created, since that takes the
    // label's words as its original text.
    if (!Original.empty()) {
        Label->Words = Original;
    }
    // The constructor of TextLocalizer lets the text overflow, so the label's own setting is kept
    // and put back.
    TextOverflow overflow = Label->Style.Overflow;
    _localizer = TextLocalizer(*Label);
    Label->Style.Overflow = overflow;
    _localizer.Refresh();
}
void LocalizeOnStart::ChangeLanguage() {
    if (_localizer && !Original.empty()) {
        // Sets the original text again, because the label may show another text by now.
        _localizer.SetOriginText(Original);
    } else if (_localizer) {
        _localizer.Refresh();
    }
}

}  // namespace redev
