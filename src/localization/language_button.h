#pragma once

#include "host/ui/pointer.h"
#include "localization/localization_manager.h"

namespace redev {

// Tries to set a language when it is pressed. Only the settings can change it, so this is refused and logged.
// No page uses it; players choose in `ui/remake/settings_tabs.h`.
class ChooseLanguageButton : public Component, public PointerPressListener {
public:
    redev::Language Language = redev::Language::TraditionalChinese;

    void Fields(FieldList& fields) override { fields.Add("Language", Language); }
    void Start() override;
    void Execute() const { LocalizationManager::Instance->SetLanguage(Language); }
    void OnPointerDown(const PointerEvent&) override { Execute(); }
};

}  // namespace redev
