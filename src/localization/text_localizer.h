#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"

namespace redev {

// Translates the text of a label. Keeps the original text and size of the label, and shows the text in the
// player's language whenever Refresh is called. If the language changes, the label's menu has to call
// Refresh.
class TextLocalizer {
public:
    TextLocalizer() = default;
    // Allows the text to extend beyond the label's box, so that it is never cut off.
    explicit TextLocalizer(host::Text& label);
    explicit TextLocalizer(Label& label);

    // Shows the translation of the original text, in the font and size for the player's language.
    void Refresh();

    const std::string& Text() const;
    // Shows a text without translating it, in the font and size for the player's language.
    void SetText(std::string_view text);
    // Shows a text without translating it. The font and size don't change.
    void SetRawText(std::string_view text);
    // Shows the translation of `source`. The label's original text doesn't change, so the next Refresh shows
    // that text again.
    void SetOriginText(std::string_view source);
    // Like SetOriginText, but replaces {0}, {1}, ... by the values.
    void SetTextFormated(std::string_view source, std::initializer_list<std::string> values);
    // Sets the label to its original size, and to the font for texts without a translation.
    void DefaultSetting();

    float FontSize() const;
    // Allows the text to shrink to half of the label's original size if it doesn't fit.
    void SetAutoSize(bool autoSize);
    bool Overflow() const;
    void SetOverflow(bool overflow);
    Color GetColor() const;
    void SetColor(Color color);
    Object* Owner() const;  // null if the label was destroyed
    explicit operator bool() const { return Owner(); }

private:
    void Bind();
    const TextStyle& Style() const;
    TextStyle& Style();
    std::string& Words();

    Ref<host::Text> _text;  // only one of these two is set
    Ref<Label> _label;
    int _originFontSize = 0;
    std::string _originalText;
};

// Calls Refresh on all localizers whose label still exists.
void Refresh(std::vector<TextLocalizer>& localizers);

// Translates its label when the scene starts, and again each time the component is enabled. The text gets the
// usual size of labels. No page uses it.
class LocalizeOnStartTMP : public Component {
public:
    Ref<host::Text> Label;  // if not set: the Text on this object

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void ChangeLanguage();

private:
    void Show(std::string_view text);
    std::string _original;
};

// Like LocalizeOnStartTMP, but doesn't change the label's size, or whether its text is cut off. Also works
// for labels in the world.
class LocalizeOnStart : public Component {
public:
    Ref<host::Text> Label;  // if not set: the Text on this object
    std::string Original;   // the text to translate, if it isn't the text of the label

    void Fields(FieldList& fields) override;
    void OnEnable() override { ChangeLanguage(); }
    void Start() override;
    void ChangeLanguage();

private:
    TextLocalizer _localizer;
};

}  // namespace redev
