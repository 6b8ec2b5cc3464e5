#include "localization/language_button.h"

#include "host/scene/object.h"
#include "host/ui/controls.h"

namespace redev {

void ChooseLanguageButton::Start() {
    if (auto* button = Owner().Get<host::Button>()) {
        button->Clicked.push_back([this] { Execute(); });  // keys call this, but not `OnPointerDown`
    }
}

}  // namespace redev
