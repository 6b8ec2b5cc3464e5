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

// Connects a label to the translations: it keeps the label's original text and size, and shows them in the
// player's language whenever its menu calls Refresh. A label doesn't follow a change of the language by
// itself.
class TextLocalizer {
public:
    TextLocalizer() = default;
    // Also lets the label's text exceed its box, so that it is never cut.
    explicit TextLocalizer(host::Text& label);
    explicit TextLocalizer(Label& label);

    // Shows the original text, translated, in the language's font and size.
    void Refresh();

    const std::string& Text() const;
    // Shows a text in the language's font and size, but doesn't translate it.
    void SetText(std::string_view text);
    // Shows a text as it is; neither font nor size change.
    void SetRawText(std::string_view text);
    // Shows another source text until the next Refresh.
    void SetOriginText(std::string_view source);
    // Like SetOriginText, with the values in place of {0}, {1}, ...
    void SetTextFormated(std::string_view source, std::initializer_list<std::string> values);
    // Resets the label's original size, and sets the font for texts without a translation.
    void DefaultSetting();

    float FontSize() const;
    // Lets the text shrink to half of the label's original size to make it fit, in any language.
    void SetAutoSize(bool autoSize);
    bool Overflow() const;
    void SetOverflow(bool overflow);
    Color GetColor() const;
    void SetColor(Color color);
    Object* Owner() const;  // null once the label is destroyed
    explicit operator bool() const { return Owner(); }

private:
    void Bind();
    const TextStyle& Style() const;
    TextStyle& Style();
    std::string& Words();

    Ref<host::Text> _text;  // one of these two is set
    Ref<Label> _label;
    int _originFontSize = 0;
    std::string _originalText;
};

// Refreshes those whose label still exists.
void Refresh(std::vector<TextLocalizer>& localizers);

// Translates its label when the scene starts, and again each time it is enabled, at the size of plain labels.
// No page uses it.
class LocalizeOnStartTMP : public Component {
public:
    Ref<host::Text> Label;  // by default the Text on this object

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void ChangeLanguage();

private:
    void Show(std::string_view text);
    std::string _original;
};

// Like LocalizeOnStartTMP, but keeps the label's own size, and whether its text is cut. Also works for labels
// in the world.
class LocalizeOnStart : public Component {
public:
    Ref<host::Text> Label;  // by default the Text on this object
    std::string Original;   // text to translate instead of the label's

    void Fields(FieldList& fields) override;
    void OnEnable() override { ChangeLanguage(); }
    void Start() override;
    void ChangeLanguage();

private:
    TextLocalizer _localizer;
};

}  // namespace redev
