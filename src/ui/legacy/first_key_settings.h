#pragma once

#include <array>

#include "host/input/key_code.h"
#include "ui/framework/older_grid_cursor.h"

// The first version of the key settings: the player presses four keys, one after the other. They are saved,
// but no code reads them. The keys that the game uses are in the current settings.
namespace redev::quastel::UI {

struct KeyConfigData {
    KeyCode Jump = KeyCode::None, MainAttack = KeyCode::None, SubAttack = KeyCode::None, Dash = KeyCode::None;
};

struct KeyWrapper {
    Ref<Object> Hint;  // asks for the key of this action; visible until the player has pressed one
    KeyCode Key = KeyCode::None;

    void Fields(FieldList& fields) { fields.Add("Hint", Hint); }
};

class KeyConfig {
public:
    static constexpr std::string_view KeyConfigKey = "KeyConfigKey";  // name under which the keys are saved

    KeyWrapper InputJump, InputMainAttack, InputSubAttack, InputDash;
    Ref<Object> Root;  // covers the screen until the player has pressed all keys
    bool Configing = false;

    void Fields(FieldList& fields);
    void Start(Component& host);  // starts the routine that asks for the keys; it runs on `host`
    static void Save(const KeyConfigData& data);
    static KeyConfigData Load() { return {}; }

private:
    // While this object exists, the game is paused and `Root` is visible. It exists until the player has
    // pressed all four keys, or until the page is destroyed.
    struct Capture {
        explicit Capture(KeyConfig& config);
        ~Capture();
        KeyConfig& Config;
    };

    std::array<KeyWrapper*, 4> All() { return {&InputJump, &InputMainAttack, &InputSubAttack, &InputDash}; }
    void Isolate(const KeyWrapper& shown);
};

// Allows the player to use the row by clicking on it, even if the cursor is in another row.
class PressToUse : public Component, public PointerPressListener {
public:
    Ref<UINavigationHorizontal> Row;

    void Fields(FieldList& fields) override { fields.Add("Row", Row); }
    void OnPointerDown(const PointerEvent&) override { Row->Use(); }
};

// The row in the settings in which the player chooses the four keys of `KeyConfig`.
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
