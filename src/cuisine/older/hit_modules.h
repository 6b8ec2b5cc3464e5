#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/locomotion.h"

// Code that the modules of older dishes share. Most modules change one kind of hit, show an effect where it
// hits, and have a text for the page of dishes.
namespace redev::quastel::dishes {

// Says which blows a module changes: those whose AttackData has this flag. Null: all blows.
using Mark = bool AttackData::*;

class HitModule : public DamageModule {
public:
    Ref<redev::FxManager> fxManager;  // is shown at the target

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }

protected:
    // Returns whether the current hit has this flag.
    bool Is(Mark mark) const;
    void Show() const { ShowAtTarget(fxManager); }
    void ShowAtTarget(const Ref<redev::FxManager>& effect) const;
};

// Makes menus show the text of a module that has a `Text` method.
template <class Module>
class Telling : public Module, public IDescribeForUI {
public:
    using Module::Module;
    void Describe(std::string& text) const override { text += Module::Text(); }
};

// --- Texts ---

// Returns the translated text, and inserts the values.
std::string TranslateWith(std::string_view source, std::initializer_list<std::string> values = {});
std::string RoundedText(float number);  // rounds to a whole number; 0.5 is rounded to the even number
std::string Plain(float number);        // not rounded; for example "15" or "0.5"
inline std::string PercentMore(float scale) {
    return RoundedText(scale * 100 - 100);
}

}  // namespace redev::quastel::dishes
