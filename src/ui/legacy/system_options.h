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

// The first version of the options page, which is a column of rows. From it the player can open a page for
// languages.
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

// Opens the page `Options` when the player presses the key for options. If that page can't be opened, the
// same key opens the pause page.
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

// Lets the player choose `Buttons` with keys in a menu with tabs. Such a menu only accepts grids of this base
// class.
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
    void ResetToDefault();  // like OpenFolder, but first overwrites the files that already exist
    void LoadFromFile();
    static std::string Path();  // returns the folder's URL; empty until the translations are loaded
};

// Logs the first term of `CustomLanguages` at the start, so that developers see that its text can be read.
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

// The row that closes the page.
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
