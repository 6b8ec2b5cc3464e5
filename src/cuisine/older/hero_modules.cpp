/*
 * Connects the effects of eaten dishes with the hero's attacks. `Refresh` switches effect objects
 * on or off by what the hero has eaten. An enabled adder then puts its modules into the lists of
 * his weapons and damage over time, retrying each frame until the weapon manager exists, and takes
 * them out when it is disabled. Single modules can go the same way through static methods, which
 * share one adder. Separately, a recorder is hooked into the attacks of weapons, dishes and damage
 * over time once there are weapons.
 */
#include "cuisine/older/hero_modules.h"

#include "combat/damage_records.h"
#include "combat/dot_runners.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "progress/game_manager.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {

using arms::HandheldComponentManager;

namespace {

// Adds the damage modules of the object and of its active children to `modules`. The object itself needn't be
// active, because pages also call this for dishes that the hero hasn't eaten.
void CollectModules(const Object& object, std::vector<Ref<DamageModule>>& modules) {
    for (Component* component : object.Components()) {
        if (auto* module = As<DamageModule>(*component)) {
            modules.emplace_back(module);
        }
    }
    for (const Object* child : object.Children()) {
        // An inactive child cuts off everything below it, even children that are active
        // themselves.
        if (child->ActiveSelf()) {
            CollectModules(*child, modules);
        }
    }
}

}  // namespace

// --- EnableToAddDamageModulesToHero ---

void EnableToAddDamageModulesToHero::Fields(FieldList& fields) {
    fields.Add("Excluding", Excluding)
        .Add("ExcludingDamageModules", ExcludingDamageModules)
        .Add("DamageModules", DamageModules);
}

void EnableToAddDamageModulesToHero::OnEnable() {
    // The first adder to be enabled becomes the one that the static methods work through, and they
    // collect the lists with its settings.
    if (!_instance) {
        _instance = *this;
    }
}

void EnableToAddDamageModulesToHero::Start() {
    // `CollectDamageModulesExensive` only looks for the runners and skips them if there are none,
    // so they are created here.
    HeroDotUpdaters::GetOrCreate();
}

void EnableToAddDamageModulesToHero::Update(float) {
    // After one success nothing is attached again until the component is disabled and enabled.
    // Lists that appear in between need a direct call of `Attach`.
    if (!_attached) {
        _attached = Attach();
    }
}

void EnableToAddDamageModulesToHero::OnDisable() {
    // Without this reset, `Update` wouldn't attach the modules after the next enabling.
    _attached = false;
    Detach();
}

const std::vector<Ref<DamageModule>>& EnableToAddDamageModulesToHero::DamageModules2() {
    // The list is kept, so `Detach` works on the same modules as `Attach`, even if children were
    // switched on or off in between.
    if (!_modules) {
        _modules.emplace();
        CollectModules(Owner(), *_modules);
        for (const Ref<DamageModule>& module : DamageModules) {
            if (module && !redev::Contains(*_modules, *module)) {
                _modules->push_back(module);
            }
        }
    }
    return *_modules;
}

const std::vector<Ref<quastel::DamageModules>>&
EnableToAddDamageModulesToHero::CollectDamageModulesExensive() {
    // The result lives in a member that each call refills. Code that loops over it must not call
    // this method again inside the loop.
    _pipelines.clear();
    if (const auto* weapons = HandheldComponentManager::Instance()) {
        _pipelines = weapons->DamagePipelines();
    }
    for (const Ref<quastel::DamageModules>& excluded : ExcludingDamageModules) {
        std::erase(_pipelines, excluded);
    }
    if (const HeroDotUpdaters* runners = HeroDotUpdaters::Instance()) {
        for (const Ref<DotUpdater>& runner : runners->DotUpdaters()) {
            quastel::DamageModules& modules = runner->Offensive().DamageModules();
            if (!redev::Contains(_pipelines, modules)) {
                _pipelines.emplace_back(modules);
            }
        }
    }
    // Empty entries go last, so callers can use each list without a null check.
    std::erase_if(_pipelines, [](const auto& pipeline) { return !pipeline; });
    return _pipelines;
}

bool EnableToAddDamageModulesToHero::Attach() {
    // False makes `Update` try again in the next frame.
    if (!HandheldComponentManager::Instance()) {
        return false;
    }
    for (const Ref<quastel::DamageModules>& pipeline : CollectDamageModulesExensive()) {
        for (const Ref<DamageModule>& module : DamageModules2()) {
            if (module) {
                pipeline->AppendDistincly(*module);
            }
        }
    }
    return true;
}

void EnableToAddDamageModulesToHero::Detach() {
    for (const Ref<quastel::DamageModules>& pipeline : CollectDamageModulesExensive()) {
        for (const Ref<DamageModule>& module : DamageModules2()) {
            if (module) {
                pipeline->Remove(*module);
            }
        }
    }
}

// One module in one list is enough for true. Inside this class the name hides the free function,
// which is why other calls are written `redev::Contains`.
bool EnableToAddDamageModulesToHero::Contains() {
    return std::ranges::any_of(CollectDamageModulesExensive(), [this](const auto& pipeline) {
        return std::ranges::any_of(DamageModules2(),
                                   [&](const auto& module) { return module && pipeline->Contains(*module); });
    });
}

EnableToAddDamageModulesToHero& EnableToAddDamageModulesToHero::Shared() {
    if (!_instance) {
        // The new object carries no modules of its own; it is there to collect the lists.
        _instance = CreateObject("_EnableToAddDamageModulesToHero").Add<EnableToAddDamageModulesToHero>();
    }
    return *_instance;
}

void EnableToAddDamageModulesToHero::Attach(DamageModule& module) {
    // Reaches only the lists that exist now. Unlike the method without parameters, nothing retries
    // this later.
    for (const auto& pipeline : Shared().CollectDamageModulesExensive()) {
        pipeline->AppendDistincly(module);
    }
}

void EnableToAddDamageModulesToHero::Insert(DamageModule& module) {
    for (const auto& pipeline : Shared().CollectDamageModulesExensive()) {
        pipeline->InsertDistincly(module);
    }
}

void EnableToAddDamageModulesToHero::Detach(DamageModule& module) {
    // Uses `_instance` and not `Shared`, so that removing a module never creates an object.
    if (_instance) {
        for (const auto& pipeline : _instance->CollectDamageModulesExensive()) {
            pipeline->Remove(module);
        }
    }
}

// --- HeroDamageModuleGlobaleAdder ---

void HeroDamageModuleGlobaleAdder::Start() {
    const HeroManager* hero = HeroManager::Instance.Get();
    // The hero must exist by now, because the component gives up for good instead of waiting for
    // him.
    if (!hero) {
        SetEnabled(false);
        return;
    }
    for (const Ref<DamageModule>& module : DamageModules) {
        hero->Defensive->PostModules->AppendDistincly(*module);
    }
}

// --- BuffRefresher ---

void BuffRefresher::Fields(FieldList& fields) {
    fields.Add("AllComponent", AllComponent)
        .Add("ParentPairAttacher", ParentPairAttacher)
        .Add("LogForDebug", LogForDebug);
}

bool BuffRefresher::Find(std::string_view name) {
    BuffesList& eaten = QSManager::Instance->UserData.Buffes();
    return std::ranges::any_of(eaten, [name](const Buff& buff) {
        // An eaten entry without data matches no name.
        const std::shared_ptr<BuffData> data = buff.Data();
        return data && data->AssetName == name;
    });
}

void BuffRefresher::Refresh() {
    for (const Ref<Object>& effect : AllComponent) {
        if (!effect) {
            continue;
        }
        const bool shown = Find(effect->Name());
        if (effect->ActiveSelf() != shown) {
            effect->SetActive(shown);
        }
        // This stands outside the check above, so pairs are attached or detached at each refresh,
        // even if the effect's state hasn't changed.
        if (ParentPairAttacher) {
            shown ? ParentPairAttacher->Attach(effect->Name()) : ParentPairAttacher->Detach(effect->Name());
        }
    }
    if (LogForDebug) {
        LogMessage("Refreshed", Owner().Path());
    }
}

void BuffRefresher::DeactiveAll() {
    for (const Ref<Object>& effect : AllComponent) {
        if (effect) {
            // Switching on first gives an effect that was already inactive a real change to
            // inactive too.
            effect->SetActive(true);
            effect->SetActive(false);
        }
    }
}

Object* BuffRefresher::GetComponentInstance(const BuffData& buffData) const {
    for (const Ref<Object>& effect : AllComponent) {
        // This compares with `Key`, but `Find` compares with `AssetName`, so an effect object's
        // name must equal both.
        if (effect && effect->Name() == buffData.Key()) {
            return effect.Get();
        }
    }
    return nullptr;
}

const std::vector<Ref<Offensive>>& BuffRefresher::Offensives() {
    if (!_offensives) {
        _offensives.emplace();
        for (const Ref<Object>& effect : AllComponent) {
            std::vector<Offensive*> attackers;
            std::vector<EnableToAddDamageModulesToHero*> adders;
            effect->CollectBelow(attackers, true);
            effect->CollectBelow(adders, true);
            for (Offensive* attacker : attackers) {
                // An attack is left out if any adder of the same effect excludes it. With attacks
                // A and B and an adder that excludes B, only A is returned.
                if (std::ranges::none_of(adders, [attacker](const auto* adder) {
                        return redev::Contains(adder->Excluding, *attacker);
                    })) {
                    _offensives->emplace_back(attacker);
                }
            }
        }
    }
    return *_offensives;
}

// --- DpsHitCallbackAdder ---

void DpsHitCallbackAdder::Start() {
    // `Setup` uses the runners and the weapon manager without null checks. The runners are created
    // here, and the wait below ensures the manager.
    HeroDotUpdaters::GetOrCreate();
    StartRoutine([this]() -> Routine {
        co_await Until([] {
            const auto* weapons = HandheldComponentManager::Instance();
            return weapons && !weapons->Offensives().empty();
        });
        Setup();
    });
}

void DpsHitCallbackAdder::Setup() {
    // One recorder serves all attacks, and a repeated `Setup` finds it again instead of adding
    // another.
    auto& recorder = Owner().GetOrAdd<DpsHitCallback2>();
    const auto add = [&recorder](Offensive* attacker) {
        if (attacker) {
            AddDistinclty(attacker->HitCallbacks, Ref<HitCallback>(recorder));
        }
    };
    for (const auto* attackers :
         {&BuffRefresher->Offensives(), &HandheldComponentManager::Instance()->Offensives()}) {
        for (const Ref<Offensive>& attacker : *attackers) {
            add(attacker.Get());
        }
    }
    for (const Ref<DotUpdater>& runner : HeroDotUpdaters::Instance()->DotUpdaters()) {
        add(&runner->Offensive());
    }
}

}  // namespace redev::quastel::dishes
