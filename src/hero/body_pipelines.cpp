/*
 * Rebuilds the hero's maximum health and the scale of his body parts from their base values in
 * each frame, so nothing adds up over time and a removed effect disappears by itself. Effects
 * register with a pipeline when they start and leave it when they end. The pipelines then read
 * whatever is in their lists. The buffs find their pipeline through HeroManager and do nothing
 * while there is none.
 */
#include "hero/body_pipelines.h"

#include "combat/defensive.h"
#include "cuisine/hero_effects.h"
#include "cuisine/older/hit_modules.h"
#include "hero/hero_manager.h"
#include "progress/extra_cuisine.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"

namespace redev::quastel {

void HealhMaxPipeline::Fields(FieldList& fields) {
    fields.Add("Oirginal", Oirginal).Add("Defensive", Defensive);
}

void HealhMaxPipeline::Refresh() {
    pellorin::UserStatus& status = pellorin::UserStatus::Current();
    int health = Oirginal + status.AddHealthMaxPermanent;
    for (const auto& module : _modules) {
        health += module->Add;
    }
    for (const auto& bought : status.ExtraCuisine) {
        if (auto* extra = dynamic_cast<const pellorin::ExtraHealth*>(bought.get())) {
            health += extra->Value;
        }
    }
    const pellorin::CuisineData& example =
        pellorin::CuisineData2List_WorkingInProgress::ExampleCuisineInChapter3_0;
    for (pellorin::CuisineDataBase* eaten : status.Stomach()) {
        auto* dish = dynamic_cast<pellorin::CuisineData*>(eaten);
        // The example dish is recognized by its address, so it counts even without the effect
        // IncreaseHealthMax2.
        if (dish && (dish == &example || pellorin::Has<pellorin::IncreaseHealthMax2>(dish->Effects))) {
            health += static_cast<int>(dish->GetValueByLevel(0));
        }
    }
    RedevRadioData& gauge = Defensive->CurrentHealth;
    // The share must be read before SetMax changes the gauge. For example, 50 of 100 becomes 60 of
    // 120. An unchanged maximum leaves the gauge untouched.
    if (static_cast<float>(health) != gauge.max) {
        const float share = gauge.rate();
        gauge.SetMax(static_cast<float>(health));
        gauge.SetRate(share);
    }
}

void HealhMaxPipeline::AddDistincly(std::shared_ptr<const IncreaseHealthMax> module) {
    AddDistinclty(_modules, std::move(module));
}

// Compares pointers, not values: the caller must pass the same module that it added, and another
// module with an equal Add stays.
void HealhMaxPipeline::Remove(const std::shared_ptr<IncreaseHealthMax>& module) {
    std::erase(_modules, module);
}

void TransformModulesScaler::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("Pipeline", Pipeline);
}

void TransformModulesScaler::Update(float) {
    // Each module gets the output of the one before it, so scales of 1.5 and 2 give 3. Modules
    // that are null or disabled are skipped but keep their place in the list.
    Vec3 scale{1, 1, 1};
    for (const Ref<PipelineModule<Vec3>>& module : _modules) {
        if (module && module->Enabled()) {
            module->Input = scale;
            module->Calculate();
            scale = module->Ouput;
        }
    }
    Target->SetLocalScale(Pipeline.Calculate(scale));
}

// --- Buffs ---

void SlimeClimbWallBuff::OnEnable() {
    if (HeroManager::Instance) {
        HeroManager::Instance->TransformModulesScalerStepCaster->Add(*TransformScaleModule);
    }
}

void SlimeClimbWallBuff::OnDisable() {
    if (HeroManager::Instance) {
        HeroManager::Instance->TransformModulesScalerStepCaster->Remove(*TransformScaleModule);
    }
}

void BiggerHackBuff::OnEnable() {
    if (HeroManager::Instance) {
        HeroManager::Instance->TransformModulesScalerHand->Add(*TransformScaleModule);
    }
}

void BiggerHackBuff::OnDisable() {
    if (HeroManager::Instance) {
        HeroManager::Instance->TransformModulesScalerHand->Remove(*TransformScaleModule);
    }
}

void BiggerHackBuff::Describe(std::string& text) const {
    text +=
        dishes::TranslateWith("近戰攻擊範圍增大 {0}%", {dishes::PercentMore(TransformScaleModule->Scale.x)});
}

// Registers again in each frame instead of in OnEnable, so it also works if HeroManager appears
// later. Removing it first prevents a second entry.
void Vacuum::Update(float) {
    if (HeroManager::Instance) {
        auto& belts = HeroManager::Instance->ItemCollectorPipeline->Pipeline.Modules;
        belts.Remove(*this);
        belts.TryAdd(*this);
    }
}

void Vacuum::OnDisable() {
    if (HeroManager::Instance) {
        HeroManager::Instance->ItemCollectorPipeline->Pipeline.Modules.Remove(*this);
    }
}

}  // namespace redev::quastel
