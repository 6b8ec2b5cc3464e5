#pragma once

#include <string_view>

#include "ui/remake/settings_page.h"

// The tabs of the settings page. Each tab is an input state of its own: keys and the pointer move over its
// rows and change them.
namespace pellorin {

class SettingsTab : public UserInputState {
public:
    explicit SettingsTab(SystemUi& page) : Ui(page) {}

    virtual std::string_view Name() const = 0;  // untranslated
    virtual void CreateSlots() = 0;
    virtual void ShowValues() = 0;
    virtual bool TakesKeys() const { return true; }  // false if only the pointer can change its rows

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Begin() { _index = 0; }

protected:
    // Lets the keys change the chosen row. Moving over the rows works without it.
    virtual void UpdateRow(pellorin::MainEngine& engine) = 0;
    virtual bool Leaves(pellorin::MainEngine& engine);  // true if a key leads back to the tabs
    void Show();                                        // with the row's highlight
    SystemUiSlot& Slot() { return Ui.Slots().at(_index); }

    SystemUi& Ui;
    int _index = 0;  // of the chosen row
};

// Rows whose values are stepped through. After the last value comes the first.
class SteppedSettings : public SettingsTab {
public:
    using SettingsTab::SettingsTab;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    void UpdateRow(pellorin::MainEngine& engine) override;
    virtual void Step(int by) = 0;  // 1 or -1, in the present row

private:
    void StepAndShow(int by);
};

namespace SystemSetting {

// A new choice applies at once to all texts on the screen.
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
