/*
 * Lets hits on the hero shake healing guavas loose. The crown puts itself into the module list of
 * the component beside it, which adds that list to the hero's `PostModules`. A hit then reaches
 * `Calculate`, which activates a child guava at the hero's position and starts the cooldown. The
 * guava waits for its own delay, looks for the hero's trigger, heals him and deactivates itself,
 * so that the crown can drop the same object again.
 */
#include "world/guava_tree.h"

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/text.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kText = "受到攻擊時，最多掉落 {0}個 能回復 {1}生命 的芭樂； {2}秒 後再生。";

DamageModules* HerosModules() {
    const Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero ? hero->PostModules.Get() : nullptr;
}

}  // namespace

// Runs in each frame because the hero may not exist yet. Only the first module is looked up: once
// the hero has it, modules put into the list later aren't appended.
void OnEnableToAddDefensiveModules::Update(float) {
    DamageModules* heros = HerosModules();
    if (!heros || DamageModuless.empty() || heros->Contains(*DamageModuless[0])) {
        return;
    }
    for (const Ref<DamageModule>& module : DamageModuless) {
        heros->AppendDistincly(*module);
    }
}

void OnEnableToAddDefensiveModules::OnDisable() {
    DamageModules* heros = HerosModules();
    for (const Ref<DamageModule>& module : DamageModuless) {
        if (heros && module) {
            heros->Remove(*module);
        }
    }
}

// --- A guava ---

Vec2 GuavaLeap() {
    constexpr float kMaxSideSpeed = 2, kUpwardSpeed = 3;  // units per second
    return {RandomRange(-kMaxSideSpeed, kMaxSideSpeed), kUpwardSpeed};
}

void GuavaTreeHeadGuava::Fields(FieldList& fields) {
    fields.Add("FxPick", FxPick);
    fields.Add("HealthToAdd", HealthToAdd).Add("DelayToAvailable", DelayToAvailable);
}

void GuavaTreeHeadGuava::Start() {
    if (FxPick) {
        FxPick = Copy(FxPick->Owner()).Get<FxManager>();
    }
}

void GuavaTreeHeadGuava::Update(float dt) {
    _counter -= dt;
    const HeroManager* hero = HeroManager::Instance.Get();
    const auto* shape = Owner().Get<Collider>();
    if (_counter >= 0 || !shape || !hero || hero->IsDead()) {
        return;
    }
    _touched.clear();
    // Testing the overlap in each frame also catches a hero who already stands on the guava when
    // the delay ends.
    Overlap(*shape, _touched);
    if (Contains(_touched, hero->Trigger())) {
        Trigger();
    }
}

void GuavaTreeHeadGuava::Trigger() {
    if (FxPick) {
        FxPick->PlayAt(Owner().Position());
    }
    RedevRadioData& health = HeroManager::Instance->Health();
    health.value += HealthToAdd;
    health.clamp();
    Owner().SetActive(false);
}

// --- The crown ---

void GuavaTreeHead::Fields(FieldList& fields) {
    fields.Add("fxPick", fxPick).Add("FxActive", FxActive).Add("Cooldown", Cooldown);
}

void GuavaTreeHead::Start() {
    auto& modules = Owner().Get<OnEnableToAddDefensiveModules>()->DamageModuless;
    if (!Contains(modules, Ref<DamageModule>(*this))) {
        modules.emplace_back(*this);
    }
    for (const Ref<GuavaTreeHeadGuava>& guava : Guavas()) {
        guava->Owner().SetActive(false);
        // The guava's `Start` replaces this shared effect with a copy of its own, so it must be
        // set before that runs.
        guava->FxPick = fxPick;
    }
}

void GuavaTreeHead::Update(float dt) {
    Counter -= dt;
    // `Counter` starts at 0, so the first frame makes it negative and the crown is ready at once.
    if (FxActive->OnOff != (Counter < 0)) {
        FxActive->Toggle(Counter < 0);
    }
}

// Returns the hit unchanged. `FxActive->OnOff` serves as the ready flag. With 3 guavas, `index`
// runs 0, 1, 2 and then 0 again.
DamageTypes GuavaTreeHead::Calculate(DamageTypes input) {
    if (FxActive->OnOff && !Guavas().empty() && Defensive()) {
        Object& guava = Guavas()[index]->Owner();
        index = (index + 1) % CountOf(Guavas());
        guava.SetActive(true);
        guava.SetPosition(Defensive()->Owner().Position());
        guava.Get<Body>()->SetVelocity(GuavaLeap());
        Counter = Cooldown;
    }
    return input;
}

void GuavaTreeHead::Describe(std::string& text) const {
    const float health = Guavas().empty() ? 0 : Guavas().front()->HealthToAdd;
    const std::string values[] = {std::to_string(Guavas().size()), DescribedValue(health).Text,
                                  DescribedValue(Cooldown).Text};
    const ITranslator* translator = ITranslator::Translator;
    text += FormatText(translator ? translator->Translate(kText) : kText, values);
}

}  // namespace redev::quastel
