// "OlderRow": the row of onions with "OlderArms" beside it, where the hero holds older weapons and dines on
// older dishes. Some effects that no dish gives can be switched on and off: with F6 his blows get a bonus
// until one has landed, with F7 none hurts, with F8 they all leave wounds that bleed, with F9 only shots do.
// F10 shows how much damage he deals, and has dealt at best, a second.

#include "older_arms_scene.h"

#include "combat/damage_records.h"
#include "combat/hurt_modules.h"
#include "content/older/menus/notebook.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/hero_modules.h"
#include "cuisine/older/waiting.h"
#include "dummy_scene.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/game_manager.h"
#include "state.h"

namespace player {
namespace {

using host::KeyCode;
using host::Object;
using namespace redev::quastel::dishes;

// A key's place in this list is the number of the child it switches, so the order has to match the
// order in which AddTricks makes its tricks: F6 is child 0, F9 is child 3.
constexpr KeyCode kKeys[] = {KeyCode::F6, KeyCode::F7, KeyCode::F8, KeyCode::F9};

class OldTricks : public host::Component {
public:
    // The keys are read on the parent object, which nothing here switches off, so a trick that is
    // off can be switched on again.
    void Update(float) override {
        for (size_t i = 0; i < std::size(kKeys); ++i) {
            if (host::KeyDown(kKeys[i])) {
                Object& trick = *Owner().Child(i);
                trick.SetActive(!trick.ActiveSelf());
            }
        }
    }
};

template <class Module>
Module& AddTrick(Object& tricks) {
    // The object goes to sleep before its module is added, so the caller can fill in the module's
    // references before a key first wakes it.
    Object& trick = host::CreateObject("Trick", &tricks);
    trick.SetActive(false);
    return trick.Add<Module>();
}

// Makes a new wound at each call, so the two tricks that bleed don't share one record.
std::shared_ptr<redev::DotData> Bleeding() {
    auto wound = std::make_shared<redev::DotData>();
    wound->AssetName = "流血";  // untranslated
    wound->AttackData->Damage = redev::quastel::DamageTypes::OfMass(2);
    wound->Duration = 3;
    return wound;
}

void AddTricks() {
    Object& tricks = host::CreateObject("Old tricks");
    tricks.Add<OldTricks>();

    auto& blade = AddTrick<SharpnessBlade>(tricks);
    // The bonus and the hint hang below the blade's object and not below "Old tricks". Made there,
    // they would be counted among the children and shift the keys of the later tricks.
    Object& bonus = host::CreateObject("Bonus", &blade.Owner());
    bonus.Add<DamageModuleAdd>().ToAdd.Sharpness = 20;
    auto& counter = bonus.Add<redev::quastel::DamageModuleCounter>();
    auto& adder = bonus.Add<EnableToAddDamageModulesToHero>();
    adder.SetEnabled(false);  // the blade switches it on
    blade.EnableToAddDamageModulesToHeroDamage = adder;
    blade.DamageModuleCounter = counter;
    blade.ActiveHint = host::CreateObject("Hint", &blade.Owner()).Add<redev::FxManager>();

    AddTrick<Damagee>(tricks).Owner().Add<EnableToAddDamageModulesToHero>();
    // A braced list is evaluated from left to right, so the first trick becomes child 2 for F8 and
    // the second child 3 for F9. The casts give the two different classes the one pointer type
    // that the list needs.
    for (DotHit* wounds : {static_cast<DotHit*>(&AddTrick<DamageModuleHeroDotExecuter>(tricks)),
                           static_cast<DotHit*>(&AddTrick<PoisonHit_Range>(tricks))}) {
        wounds->DotData = Bleeding();
        wounds->Owner().Add<EnableToAddDamageModulesToHero>();
    }
}

class ShowsDamage : public host::Component {
public:
    void Update(float) override {
        if (host::KeyDown(KeyCode::F10)) {
            // The display is only woken here; pressing F10 again doesn't hide it. The component
            // sits on the canvas, so it doesn't depend on the labels being awake.
            for (Object* group : Owner().Children()) {
                group->SetActive(true);
            }
        }
    }
};

void AddDamageDisplay() {
    Object& canvas = host::CreateCanvas("Damage").Owner();
    canvas.Add<ShowsDamage>();
    // The text, the group and the effect for a new record share the label's object, so SetActive
    // on that object reaches the three together.
    const auto group = [&canvas](std::string_view name, float top) -> redev::quastel::DPSUIGroup& {
        host::Text& number = content::AddLabel(canvas, name, {1100, top}, {150, 40});
        auto& shown = number.Owner().Add<redev::quastel::DPSUIGroup>();
        shown.Number = number;
        shown.NewRecord = number.Owner().Add<redev::FxManager>();
        return shown;
    };
    auto& display = canvas.Add<redev::quastel::DPSUI>();
    display.HighScore = group("Best", 200);
    display.Current = group("Current", 250);
}

const BeforeGame kScene([] {
    host::RegisterScene("OlderRow", [](std::string_view scene) {
        BuildRow(scene);
        AddTricks();
        AddDamageDisplay();
        host::LoadSceneBeside("OlderArms");
    });
});

// The effects that are on.
const StateSection kDined("dined", [] {
    host::Json state = host::Json::List();
    if (const auto* effects = host::FindFirst<BuffRefresher>(true)) {
        for (const auto& effect : effects->AllComponent) {
            // Entries may be null, so that is tested before the effect is asked anything.
            if (effect && effect->IsActive()) {
                state.Append(effect->Name());
            }
        }
    }
    return state;
});

}  // namespace

// A dish goes one of two ways. One with buff data takes a slot in the saved stomach, and Refresh
// follows; one without data has its effect switched on directly.
std::string Dine(std::string_view dish) {
    auto* effects = host::FindFirst<BuffRefresher>(true);
    if (!effects) {
        return "there are no older dishes here";
    }
    redev::BuffesList& eaten = redev::QSManager::Instance->UserData.Buffes();
    // This is tested before the name is looked up as a dish. The whole list is replaced, and
    // Refresh has to follow for the effects to match it.
    if (dish == "nothing") {
        eaten = redev::BuffesList();
        effects->Refresh();
        return "";
    }
    const redev::Buff buff(dish);
    if (!buff.Data()) {  // nobody can cook some of them
        // Such an effect takes no slot, so it can be had even when the stomach is full.
        const auto effect = std::ranges::find_if(
            effects->AllComponent, [dish](const auto& each) { return each && each->Name() == dish; });
        if (effect == effects->AllComponent.end()) {
            return "there is no such dish";
        }
        (*effect)->SetActive(true);
        return "";
    }
    // The list isn't lengthened: the first invalid slot is overwritten, and with none left he is
    // full. Nothing looks for the same dish, so eating it twice uses two slots.
    const auto free = std::ranges::find_if(eaten, [](const redev::Buff& each) { return !each.IsValid(); });
    if (free == eaten.end()) {
        return "he is full";
    }
    *free = buff;
    effects->Refresh();
    return "";
}

}  // namespace player
