#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/locomotion.h"

// The common parts of older dishes' modules: most act on one kind of blow, show an effect where it lands, and
// tell the buff book what they do.
namespace redev::quastel::dishes {

// The mark of an attack's record by which a module knows its blows. None: it acts on all.
using Mark = bool AttackData::*;

class HitModule : public DamageModule {
public:
    Ref<redev::FxManager> fxManager;  // shows at the target

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }

protected:
    // Whether the hit in progress has the mark.
    bool Is(Mark mark) const;
    void Show() const { ShowAtTarget(fxManager); }
    void ShowAtTarget(const Ref<redev::FxManager>& effect) const;
};

// Lets a module that has a Text describe itself; others are described by another component.
template <class Module>
class Telling : public Module, public IDescribeForUI {
public:
    using Module::Module;
    void Describe(std::string& text) const override { text += Module::Text(); }
};

// --- Texts ---

// The source text in the player's language, with its values.
std::string Tell(std::string_view source, std::initializer_list<std::string> values = {});
std::string Whole(float number);  // rounded; halves go to the even neighbour
std::string Plain(float number);  // as short as it can be written
inline std::string PercentMore(float scale) {
    return Whole(scale * 100 - 100);
}

}  // namespace redev::quastel::dishes
