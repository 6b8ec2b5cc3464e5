#pragma once

#include <string_view>

#include "ui/remake/settings_page.h"

// The tabs of the settings page. Each tab is an input state: keys and the pointer choose a row and change it.
namespace pellorin {

class SettingsTab : public UserInputState {
public:
    explicit SettingsTab(SystemUi& page) : Ui(page) {}

    virtual std::string_view Name() const = 0;  // untranslated
    virtual void CreateSlots() = 0;
    virtual void ShowValues() = 0;
    virtual bool TakesKeys() const { return true; }  // returns false if only the pointer can change the rows

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Begin() { _index = 0; }

protected:
    // Lets keys change the value in the chosen row. `Update` handles the keys that move to another row.
    virtual void UpdateRow(pellorin::MainEngine& engine) = 0;
    virtual bool WantsToLeave(pellorin::MainEngine& engine);  // returns true if a key leads back to the tabs
    void Show();                                              // shows the rows and highlights the chosen one
    SystemUiSlot& Slot() { return Ui.Slots().at(_index); }

    SystemUi& Ui;
    int _index = 0;  // index of the chosen row
};

// A tab whose values change step by step. After the last value follows the first one.
class SteppedSettings : public SettingsTab {
public:
    using SettingsTab::SettingsTab;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    void UpdateRow(pellorin::MainEngine& engine) override;
    virtual void Step(int by) = 0;  // changes the chosen row; `by` is 1 or -1

private:
    void StepAndShow(int by);
};

namespace SystemSetting {

// The tab for the language. All visible texts change at once.
class Language : public SteppedSettings {
public:
    using SteppedSettings::SteppedSettings;
    std::string_view Name() const override { return "語言"; }
    void CreateSlots() override;
    void ShowValues() override;

protected:
    void Step(int by) override;
};

class Graphic : public SteppedSettings {
public:
    using SteppedSettings::SteppedSettings;
    std::string_view Name() const override { return "影像"; }
    void CreateSlots() override;
    void ShowValues() override;

protected:
    void Step(int by) override;
};

class Audio : public SteppedSettings {
public:
    using SteppedSettings::SteppedSettings;
    std::string_view Name() const override { return "音訊"; }
    void CreateSlots() override;
    void ShowValues() override;

protected:
    void Step(int by) override;
};

}  // namespace SystemSetting
}  // namespace pellorin
