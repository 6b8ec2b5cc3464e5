#pragma once

#include <array>

#include "host/input/key_code.h"
#include "ui/framework/older_grid_cursor.h"

// The first key settings: four keys, pressed one after the other. They are stored, but nothing reads them;
// the keys that count are in the present settings.
namespace redev::quastel::UI {

struct KeyConfigData {
    KeyCode Jump = KeyCode::None, MainAttack = KeyCode::None, SubAttack = KeyCode::None, Dash = KeyCode::None;
};

struct KeyWrapper {
    Ref<Object> Hint;  // shows while its key is waited for
    KeyCode Key = KeyCode::None;

    void Fields(FieldList& fields) { fields.Add("Hint", Hint); }
};

class KeyConfig {
public:
    static constexpr std::string_view KeyConfigKey = "KeyConfigKey";  // of the preference

    KeyWrapper InputJump, InputMainAttack, InputSubAttack, InputDash;
    Ref<Object> Root;  // lies over everything while it waits
    bool Configing = false;

    void Fields(FieldList& fields);
    void Start(Component& host);  // which runs it
    static void Save(const KeyConfigData& data);
    static KeyConfigData Load() { return {}; }

private:
    // The game stands still for as long as it waits, also if the page is gone before the last key.
    struct Capture {
        explicit Capture(KeyConfig& config);
        ~Capture();
        KeyConfig& Config;
    };

    std::array<KeyWrapper*, 4> All() { return {&InputJump, &InputMainAttack, &InputSubAttack, &InputDash}; }
    void Isolate(const KeyWrapper& shown);
};

// A press uses its row, also while the keys are at another one.
class PressToUse : public Component, public PointerPressListener {
public:
    Ref<UINavigationHorizontal> Row;

    void Fields(FieldList& fields) override { fields.Add("Row", Row); }
    void OnPointerDown(const PointerEvent&) override { Row->Use(); }
};

// The row of these keys among the settings.
class KeyConfigUIManager : public UINavigationHorizontal {
public:
    UI::KeyConfig KeyConfig;

    void Fields(FieldList& fields) override;
    void Awake() override { Owner().GetOrAdd<PressToUse>().Row = *this; }
    void Start() override { KeyConfig.Root->SetActive(false); }
    void Use() override;
    void Refresh() override {}
    void NextPage() override {}
    void PrePage() override {}
};

}  // namespace redev::quastel::UI
