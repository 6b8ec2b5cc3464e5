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
    Ref<Object> Hint;  // shown while the player is asked for this key
    KeyCode Key = KeyCode::None;

    void Fields(FieldList& fields) { fields.Add("Hint", Hint); }
};

class KeyConfig {
public:
    static constexpr std::string_view KeyConfigKey = "KeyConfigKey";  // name of the preference

    KeyWrapper InputJump, InputMainAttack, InputSubAttack, InputDash;
    Ref<Object> Root;  // covers the screen while the player is asked
    bool Configing = false;

    void Fields(FieldList& fields);
    void Start(Component& host);  // `host` runs the routine
    static void Save(const KeyConfigData& data);
    static KeyConfigData Load() { return {}; }

private:
    // Pauses the game as long as it lives: until the last key is pressed, or until the page is gone.
    struct Capture {
        explicit Capture(KeyConfig& config);
        ~Capture();
        KeyConfig& Config;
    };

    std::array<KeyWrapper*, 4> All() { return {&InputJump, &InputMainAttack, &InputSubAttack, &InputDash}; }
    void Isolate(const KeyWrapper& shown);
};

// Lets a press use the row, even if the cursor is on another row.
class PressToUse : public Component, public PointerPressListener {
public:
    Ref<UINavigationHorizontal> Row;

    void Fields(FieldList& fields) override { fields.Add("Row", Row); }
    void OnPointerDown(const PointerEvent&) override { Row->Use(); }
};

// The row of the settings that lets the player choose these four keys.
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
