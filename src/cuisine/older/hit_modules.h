#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/locomotion.h"

// The common parts of older dishes' modules. Most modules change one kind of blow, show an effect where it
// hits, and describe themselves on the page of buffs.
namespace redev::quastel::dishes {

// A flag of AttackData that says which blows a module changes. Null: the module changes all blows.
using Mark = bool AttackData::*;

class HitModule : public DamageModule {
public:
    Ref<redev::FxManager> fxManager;  // shown at the target

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }

protected:
    // Whether the current hit has the flag.
    bool Is(Mark mark) const;
    void Show() const { ShowAtTarget(fxManager); }
    void ShowAtTarget(const Ref<redev::FxManager>& effect) const;
};

// Adds the interface for menus to a module with a `Text` method. Modules without that method are described by
// another component.
template <class Module>
class Telling : public Module, public IDescribeForUI {
public:
    using Module::Module;
    void Describe(std::string& text) const override { text += Module::Text(); }
};

// --- Texts ---

// Translates the text and inserts the values.
std::string Tell(std::string_view source, std::initializer_list<std::string> values = {});
std::string Whole(float number);  // rounds to a whole number; halves go to the even neighbour
std::string Plain(float number);  // the number with as few digits as possible
inline std::string PercentMore(float scale) {
    return Whole(scale * 100 - 100);
}

}  // namespace redev::quastel::dishes
