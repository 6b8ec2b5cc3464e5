#pragma once

#include "host/input/key_code.h"
#include "ui/remake/settings_tabs.h"

// The settings tabs for the keys and for a controller's buttons. The player chooses an input, and then
// presses the new key or button for it.
namespace pellorin {

// The tab with two keys for each input. Only the pointer can choose what to change, because any key that is
// pressed here may be the new key.
class KeyTab : public SettingsTab {
public:
    using SettingsTab::SettingsTab;
    std::string_view Name() const override { return "按鍵設定"; }
    void CreateSlots() override;
    void ShowValues() override;
    bool TakesKeys() const override { return false; }

protected:
    void UpdateRow(pellorin::MainEngine&) override {}

private:
    void Capture(int row, int column);
};

namespace SystemSetting {

// Waits for the new key of an input. This can't be cancelled, because any key that is pressed counts.
class KeyConfig : public UserInputState {
public:
    KeyConfig(std::shared_ptr<SystemUi> ui, int index, int slot)
        : _ui(std::move(ui)), _index(index), _slot(slot) {}

    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override { _ui->ClearKeyConfigOverlay(); }

private:
    void Store(KeyCode key) const;

    const std::shared_ptr<SystemUi> _ui;
    const int _index, _slot;  // row and column of the key
    float _shown = 0;         // seconds since the player was asked for the key
};

}  // namespace SystemSetting

class JoystickConfig : public SettingsTab {
public:
    using SettingsTab::SettingsTab;
    std::string_view Name() const override { return "手把設定"; }
    void CreateSlots() override;
    void ShowValues() override;

    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override { Ui.Refresh(); }
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    void UpdateRow(pellorin::MainEngine& engine) override;

private:
    void Capture(pellorin::MainEngine& engine);
};

// Waits for the new button of an input. The Deny key cancels this.
class JoystickConfigState : public UserInputState {
public:
    JoystickConfigState(std::shared_ptr<SystemUi> ui, std::shared_ptr<UserInputState> back, int index)
        : _ui(std::move(ui)), _back(std::move(back)), _index(index) {}

    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override { _ui->ClearKeyConfigOverlay(); }

private:
    const std::shared_ptr<SystemUi> _ui;
    const std::shared_ptr<UserInputState> _back;
    const int _index;  // row of the input
};

// The input state for the label that restores the controller's default buttons.
class RestJoystick : public UserInputState {
public:
    RestJoystick(std::shared_ptr<SystemUi> ui, std::shared_ptr<UserInputState> back)
        : _ui(std::move(ui)), _back(std::move(back)) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;

private:
    const std::shared_ptr<SystemUi> _ui;
    const std::shared_ptr<UserInputState> _back;
};

}  // namespace pellorin
