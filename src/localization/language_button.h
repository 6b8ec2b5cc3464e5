#pragma once

#include "host/ui/pointer.h"
#include "localization/localization_manager.h"

namespace redev {

// A button that tries to set a language. Only the settings may change the language, so this is refused and
// logged. No page uses this button; players choose in `ui/remake/settings_tabs.h`.
class ChooseLanguageButton : public Component, public PointerPressListener {
public:
    redev::Language Language = redev::Language::TraditionalChinese;

    void Fields(FieldList& fields) override { fields.Add("Language", Language); }
    void Start() override;
    void Execute() const { LocalizationManager::Instance->SetLanguage(Language); }
    void OnPointerDown(const PointerEvent&) override { Execute(); }
};

}  // namespace redev
