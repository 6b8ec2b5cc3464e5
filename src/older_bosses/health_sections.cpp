/*
 * Divides one health bar into sections and makes hits respect their borders. `Begin` lists the
 * children, adds up the health of their sections and attaches the damage modules. From then on,
 * `Update` derives the present section from the remaining health, isolates its child, and writes
 * the threshold, scale and counter that the modules use for later hits. No section number is
 * stored as the source of truth: changing the health is enough to change the section.
 */
#include "older_bosses/health_sections.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

// Returns the shortest time in seconds that a spell card lasts. `index` is the number of its health section,
// where 1 is the last section of the fight.
float MinCardSeconds(int index) {
    constexpr float kUsualSeconds = 20, kSeconds[] = {kUsualSeconds, kUsualSeconds, 22, 20, 15, 20, 15};
    return index < static_cast<int>(std::size(kSeconds)) ? kSeconds[index] : kUsualSeconds;
}

}  // namespace

void SpellSection::Fields(FieldList& fields) {
    fields.Add("HealthOriginal", HealthOriginal).Add("DamageScaler", DamageScaler);
}

// With 250 health, a threshold of 200 and a hit of 80, the hit is cut to 50. The health then
// stands exactly on the border, which `Index` already counts as the next section. Without a boss,
// the damage passes unchanged.
DamageTypes SpellCardThresholdHealth::Calculate(DamageTypes damage) {
    const quastel::Defensive* boss = Defensive();
    const float health = boss ? boss->CurrentHealth.value : 0;
    return boss && Threshold >= health - damage.Sum()
               ? DamageTypes::OfMass(std::max(health - Threshold, 0.0f))
               : damage;
}

// Cancels the whole hit instead of reducing it. With a `Threshold` of 201 and 250 health, a hit of
// 80 does nothing while `Counter` runs, but a hit of 49 passes.
DamageTypes DamageModuleSpellCardClamp::Calculate(DamageTypes damage) {
    const quastel::Defensive* boss = Defensive();
    const bool ends = boss && Threshold > boss->CurrentHealth.value - damage.Sum();
    return Counter > 0 && ends ? DamageTypes() : damage;
}

void SpellSteps2::Fields(FieldList& fields) {
    fields.Add("HealthAddingPipeline", HealthAddingPipeline).Add("HealthSections", HealthSections);
    fields.Add("defensive", defensive);
}

// The update with no elapsed time selects the child and sets the thresholds at once, without using
// up any of the counter.
void SpellSteps2::Start() {
    Begin();
    Update(0);
}

void SpellSteps2::Begin() {
    FindOrAddIfNull(*this, _GameObjectChildrenStateMachine);
    FindOrAddIfNull(*this, _DamageScaler);
    FindOrAddIfNull(*this, _SpellCardThresholdHealth);
    std::vector<Ref<Object>>& children = _GameObjectChildrenStateMachine->Children;
    children.clear();
    for (Object* child : Owner().Children()) {
        children.emplace_back(*child);
    }
    LengthCheck();
    // This object is created after the children were listed, so that it gets no section and is not
    // taken for a phase of the fight.
    DamageModuleSpellCardClamp =
        CreateObject("DamageModuleSpellCardClamp", &Owner()).Add<quastel::DamageModuleSpellCardClamp>();
    defensive->PostModules->AppendDistincly(*_SpellCardThresholdHealth);
    defensive->PostModules->AppendDistincly(*_DamageScaler);
    float all = 0;
    for (const Ref<SpellSection>& section : HealthSections) {
        section->HealthResult = Calculate<float>(HealthAddingPipeline, section->HealthOriginal);
        all += section->HealthResult;
    }
    defensive->CurrentHealth.SetMax(all);
    defensive->CurrentHealth.SetRate(1);
}

// Section i belongs to child i + 1. If the counts agree, the assigned sections stay; otherwise the
// list is rebuilt from the children.
void SpellSteps2::LengthCheck() {
    const std::vector<Ref<Object>>& children = _GameObjectChildrenStateMachine->Children;
    if (HealthSections.size() + 1 == children.size()) {
        return;
    }
    HealthSections.clear();
    for (size_t i = 1; i < children.size(); ++i) {
        HealthSections.emplace_back(children[i]->GetOrAdd<SpellSection>());
    }
}

// With sections of 100, 200 and 300, a health of 600 gives 3, while 300 and 250 both give 2.
// Health above the sum gives the last section.
int SpellSteps2::Index() const {
    float left = defensive->CurrentHealth.value;
    if (left <= 0) {
        return 0;
    }
    for (int i = 0; i < CountOf(HealthSections); ++i) {
        left -= HealthSections[static_cast<size_t>(i)]->HealthResult;
        if (left <= 0) {
            return i + 1;
        }
    }
    return CountOf(HealthSections);
}

void SpellSteps2::Update(float dt) {
    const int index = Index();
    _GameObjectChildrenStateMachine->Index = index;
    _GameObjectChildrenStateMachine->Isolate();
    float& threshold = _SpellCardThresholdHealth->Threshold;
    threshold = 0;
    // Adds up the sections below the present one: in section 3 of 100, 200 and 300, the threshold
    // is 300. In section 1 it is 0, so a hit can kill.
    for (int i = 0; i + 1 < index; ++i) {
        threshold += HealthSections[static_cast<size_t>(i)]->HealthResult;
    }
    if (index > 0) {
        quastel::DamageModuleSpellCardClamp& clamp = *DamageModuleSpellCardClamp;
        _DamageScaler->Scale = HealthSections[static_cast<size_t>(index - 1)]->DamageScaler;
        // One point above the border, so that the clamp acts before the health reaches the next
        // section.
        clamp.Threshold = threshold + 1;
        if (_DamageScaler->Scale < 1) {
            if (!defensive->PostModules->Contains(clamp)) {
                defensive->PostModules->AppendDistincly(clamp);
            }
            clamp.Counter -= dt;
        } else {
            defensive->PostModules->Remove(clamp);
            // Refilled during every update of an ordinary section, so a spell card that follows
            // one starts with the full time.
            clamp.Counter = MinCardSeconds(index);
        }
    } else if (defensive->Collider) {
        defensive->Collider->SetEnabled(false);
    }
    if (QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::F5)) {
        // Ends the present section. The change shows in the next update, because `index` was
        // calculated before it.
        defensive->CurrentHealth.value = threshold;
    }
}

}  // namespace redev::quastel
