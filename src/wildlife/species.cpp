/*
 * Groups animals by kind and brings young into a stage by waking inactive ones.
 * SpeciesMember::Start registers its animal with the manager of its kind; Breed and ForceBreed
 * then pick from that list, whose order decides which animal is reused. SpecieData reacts when an
 * animal is switched off, and EcoReportRow draws a number as strokes.
 */
#include "wildlife/species.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace redev::quastel {

// Only the kind is compared. The species matters just for a new manager: a later call with the
// same kind and another species returns the first manager unchanged.
SpecisManager& SpecisManager::FindOrCreate(std::string_view kind, redev::Species species) {
    std::vector<SpecisManager*> managers;
    CollectAll(managers);
    const auto found = std::ranges::find(managers, kind, &SpecisManager::Kind);
    if (found != managers.end()) {
        return **found;
    }
    auto& made = CreateObject("SpecisManager").Add<SpecisManager>();
    made.Species = species;
    made.Kind = kind;
    return made;
}

void SpecisManager::Fields(FieldList& fields) {
    fields.Add("Species", Species).Add("Kind", Kind).Add("Instances", Instances);
}

void SpecisManager::Register(Component& creature) {
    if (!Contains(Instances, creature)) {
        Instances.emplace_back(creature);
    }
}

void SpecisManager::CollectInstances() {
    Instances.clear();
    for (Object* child : Owner().Children()) {
        if (auto* creature = dynamic_cast<Component*>(child->Get<IReproducible>())) {
            Instances.emplace_back(*creature);
        }
    }
}

void SpecisManager::Clear() {
    for (const Ref<Component>& creature : Instances) {
        if (creature) {
            DestroyNow(creature.Get());
        }
    }
    Instances.clear();
}

// An animal counts only while its CanBreed returns true, so a SimpleFish never counts.
int SpecisManager::GetCurrenPopulation() const {
    return static_cast<int>(std::ranges::count_if(Instances, [](const Ref<Component>& creature) {
        const auto* one = creature ? dynamic_cast<const IReproducible*>(creature.Get()) : nullptr;
        return one && one->CanBreed();
    }));
}

Component* SpecisManager::Breed(Vec2 position) {
    if (CrowdCheck(position)) {
        return nullptr;
    }
    for (const Ref<Component>& creature : Instances) {
        if (creature && !creature->Owner().IsActive()) {
            Object& object = creature->Owner();
            object.SetPosition(position);
            // Switching off first makes the next call a real change, even if the object's own flag
            // was still on.
            object.SetActive(false);
            object.SetActive(true);  // OnEnable revives the animal
            return creature.Get();
        }
    }
    return nullptr;
}

Component* SpecisManager::ForceBreed(Vec2 position) {
    if (Instances.empty()) {
        LogError("a species without creatures can't breed", Owner().Path());
        return nullptr;
    }
    // With three animals, successive calls take entries 0, 1, 2, 0 and so on. Breed then reuses
    // the first inactive entry, which may stand before this one.
    if (const Ref<Component>& next = Instances[static_cast<size_t>(_deactiveIndex++ % Count())]) {
        next->Owner().SetActive(false);
    }
    return Breed(position);
}

void SpeciesMember::Start() {
    if (auto* creature = dynamic_cast<Component*>(Owner().Get<IReproducible>())) {
        SpecisManager::FindOrCreate(Kind, Species).Register(*creature);
    }
}

void SpecieData::OnDisable() {
    // If both flags are still on, the object wasn't switched off itself but through something
    // above it, and nothing is dropped.
    const bool endsWithItsStage = Owner().ActiveSelf() && Enabled();
    if (Drop && !endsWithItsStage) {
        BattleManager::Instance().Drop(Drop, Owner().Position().XY());
    }
}

void EcoReportRow::Fields(FieldList& fields) {
    fields.Add("Species", Species).Add("Digits", Digits).Add("Tallies", Tallies);
}

void EcoReportRow::Refresh(int number) {
    for (const Ref<Sprite>& digit : Digits) {
        // For 12 and three digits the strokes are 5, 5 and 2. For 3 they are 3, 0 and 0, because
        // the number falls below zero and is clamped; an image without strokes is null.
        const int strokes = std::clamp(number, 0, kMaxStrokes);
        digit->Image = strokes > 0 ? Tallies[static_cast<size_t>(strokes - 1)] : nullptr;
        number -= kMaxStrokes;
    }
}

}  // namespace redev::quastel
