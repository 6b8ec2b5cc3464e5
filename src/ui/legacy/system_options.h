#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "host/ui/controls.h"
#include "localization/translation_sources.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/framework/dock.h"
#include "ui/framework/older_grid_cursor.h"
#include "ui/legacy/first_key_settings.h"

// The first page for options, which is a column of rows, and the page for languages that can be opened from
// it.
namespace redev::quastel::UI {

// The page for options. It is the default page of its group (flow_steps.h).
class SystemOptions : public Component, public PointerPressListener {
public:
    Ref<quastel::FlowStep> FlowStep;

    void Fields(FieldList& fields) override { fields.Add("FlowStep", FlowStep); }
    void Start() override;
    void OnEnable() override;
    void Init();  // adds this page to the pages of the battle, and closes all of them
    bool Showing() const { return Owner().ActiveSelf(); }
    void SetShowing(bool showing) { Owner().SetActive(showing); }
    void OnPointerDown(const PointerEvent&) override;  // a click outside of the panel closes the page

private:
    std::optional<std::vector<Ref<ISystemOptionIndex>>> _systemOptionIndices;
    bool _inited = false;
};

// Opens this page when the player presses the key for options. The same key opens the pause page, if this
// page can't be opened.
class SystemOptionUIOpener : public Component {
public:
    static inline Ref<SystemOptionUIOpener> Instance;  // the instance that was last started

    Ref<SystemOptions> Options;

    void Fields(FieldList& fields) override { fields.Add("Options", Options); }
    void Start() override;
    bool CanOpen() const;
    // Opens the page if possible, and returns whether it did.
    static bool TryOpen();
};

// Allows a list of buttons to be one of several grids side by side.
class SystemOptionNavigator : public UINavigation2DNavigationHorizontal {
public:
    Ref<ButtonsNavigation> Buttons;

    void Fields(FieldList& fields) override;
    int Width() const override { return Buttons->Width(); }
    int Max() const override { return Buttons->Max(); }
    void Refresh() override;
    void Use() override { Buttons->Use(); }
    void ScrollUp() override { Buttons->ScrollUp(); }
    void ScrollDown() override { Buttons->ScrollDown(); }
};

// The actions of the buttons on the page for languages.
class LanguageOptions : public Component {
public:
    void Fields(FieldList& fields) override;
    void English();
    void TraidtionalChinese();
    void SimChinsese();
    void OpenFolder();      // opens the folder with the translators' files; creates missing files first
    void ResetToDefault();  // like OpenFolder, but first writes all files again
    void LoadFromFile();
    static std::string Path();  // returns the path of this folder, or an empty text if there are no languages
};

// Developers can set a text with languages of their own. It is read when the first page for languages starts.
class FirstLanaguage : public Component {
public:
    std::shared_ptr<LocalizationJsonDeserializer> CustomLanguages;

    void Fields(FieldList& fields) override { fields.Add("CustomLanguages", CustomLanguages); }
    void Start() override;
};

// --- Single rows ---

class UINavigationHorizontalFolderPath : public UINavigationHorizontal {
public:
    Ref<InputField> Field;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Use() override {}
    void Refresh() override {}
    void NextPage() override {}
    void PrePage() override {}
};

// A row that the player can also use by clicking on it.
class PressedRow : public UINavigationHorizontal {
public:
    int Width() const override { return 1; }
    void Awake() override { Owner().GetOrAdd<PressToUse>().Row = *this; }
    void Refresh() override {}
    void NextPage() override {}
    void PrePage() override {}
};

// Closes the page.
class UINavigationHorizontalSytemOptionResume : public PressedRow {
public:
    Ref<Object> Root;

    void Fields(FieldList& fields) override;
    void Use() override { Root->SetActive(false); }
};

class UINavigationHorizontalUIButtonQuit : public PressedRow {
public:
    void Use() override;
};

}  // namespace redev::quastel::UI
