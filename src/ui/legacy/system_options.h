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

// The first options page, a column of rows, and the page for languages that it leads to.
namespace redev::quastel::UI {

// The options page. It is the default page of its group (flow_steps.h).
class SystemOptions : public Component, public PointerPressListener {
public:
    Ref<quastel::FlowStep> FlowStep;

    void Fields(FieldList& fields) override { fields.Add("FlowStep", FlowStep); }
    void Start() override;
    void OnEnable() override;
    void Init();  // adds the page to the battle's pages, and closes them all
    bool Showing() const { return Owner().ActiveSelf(); }
    void SetShowing(bool showing) { Owner().SetActive(showing); }
    void OnPointerDown(const PointerEvent&) override;  // a press beside the page's panel closes the page

private:
    std::optional<std::vector<Ref<ISystemOptionIndex>>> _systemOptionIndices;
    bool _inited = false;
};

// Opens this page when the options key is pressed. The pause page has the same key, and opens if this one
// can't.
class SystemOptionUIOpener : public Component {
public:
    static inline Ref<SystemOptionUIOpener> Instance;  // the instance that started last

    Ref<SystemOptions> Options;

    void Fields(FieldList& fields) override { fields.Add("Options", Options); }
    void Start() override;
    bool CanOpen() const;
    // Returns true if it has opened the page.
    static bool TryOpen();
};

// Lets a list of buttons be one of several grids side by side.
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
    void OpenFolder();      // opens the folder of the translators' files; writes missing files first
    void ResetToDefault();  // like OpenFolder, but rewrites all files
    void LoadFromFile();
    static std::string Path();  // path of the files' folder; empty without languages
};

// If developers have set a text with custom languages, reads it when the first page for languages starts.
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

// A row that the player can also use by pressing it.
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
