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

// Binds a label to the translations: it keeps the label's first text and size, and shows them in the player's
// language whenever its menu refreshes it. A label doesn't follow a change of the language by itself.
class TextLocalizer {
public:
    TextLocalizer() = default;
    // From now on the label's words are never cut.
    explicit TextLocalizer(host::Text& label);
    explicit TextLocalizer(Label& label);

    // Shows the first text again, translated, in the language's font and size.
    void Refresh();

    const std::string& Text() const;
    // Shows a text in the language's font and size, but doesn't translate it.
    void SetText(std::string_view text);
    // Shows a text as it is; neither font nor size change.
    void SetRawText(std::string_view text);
    // Shows another source text until the next Refresh.
    void SetOriginText(std::string_view source);
    // The same with {0}, {1}, ... filled.
    void SetTextFormated(std::string_view source, std::initializer_list<std::string> values);
    // Sets the size that the label had at first, and the font for all that has no translation.
    void DefaultSetting();

    float FontSize() const;
    // Shrinks the words down to half of the label's first size to make them fit, in any language.
    void SetAutoSize(bool autoSize);
    bool Overflow() const;
    void SetOverflow(bool overflow);
    Color GetColor() const;
    void SetColor(Color color);
    Object* Owner() const;  // none once the label is gone
    explicit operator bool() const { return Owner(); }

private:
    void Bind();
    const TextStyle& Style() const;
    TextStyle& Style();
    std::string& Words();

    Ref<host::Text> _text;  // one of the two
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
    Ref<host::Text> Label;  // the object's own if it isn't set

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void ChangeLanguage();

private:
    void Show(std::string_view text);
    std::string _original;
};

// The same, keeping the label's own size and how its words are cut. Labels in the world can have one too.
class LocalizeOnStart : public Component {
public:
    Ref<host::Text> Label;  // the object's own if it isn't set
    std::string Original;   // in place of the label's text

    void Fields(FieldList& fields) override;
    void OnEnable() override { ChangeLanguage(); }
    void Start() override;
    void ChangeLanguage();

private:
    TextLocalizer _localizer;
};

}  // namespace redev
