/*
 * Collects the clips, parts and summoned kinds that a monster's body depends on, each of them
 * once. Effects and attacks lead to one another: an effect adds its attack, and the attack adds
 * the effects of its hits, so their data must not form a circle.
 */
#include "monsters/monster_needs.h"

#include <algorithm>

#include "bullets/bullet_emitter.h"

namespace pellorin {
namespace {

template <class T>
void AddOnce(std::vector<T>& list, const T& entry) {
    if (std::ranges::find(list, entry) == list.end()) {
        list.push_back(entry);
    }
}

// An attack without damage still counts if it controls its victim for some time.
bool CanHurt(const AttackData2* attack) {
    return attack && (attack->Damage > 0 || attack->ControlDuration > 0);
}

}  // namespace

void MonsterNeeds::AddClip(std::string_view name) {
    if (!name.empty()) {
        AddOnce(Clips, std::string(name));
    }
}

void MonsterNeeds::BeginClip(std::string_view name) {
    AddClip(name);
    // Pushed even if the name is empty, so that `EndClip` has an entry to remove.
    _clips.emplace_back(name);
}

void MonsterNeeds::Add(BodyUse use, std::string_view path, bool strikes) {
    if (path.empty()) {
        return;
    }
    // The innermost clip counts. Parts outside the animated object get no clip, even between
    // `BeginClip` and `EndClip`.
    const std::string clip = IsBelowAnimator(use) && !_clips.empty() ? _clips.back() : "";
    auto known = std::ranges::find_if(
        Parts, [&](const Part& part) { return part.Path == path && part.Use == use && part.Clip == clip; });
    if (known == Parts.end()) {
        Parts.push_back({std::string(path), use, clip, strikes});
    } else {
        // A part that was first added with false and later with true remains a striking one.
        known->Strikes |= strikes;
    }
}

void MonsterNeeds::Add(const Fx& effect) {
    if (effect.Path) {
        Add(BodyUse::Effect, effect.Path->Path, CanHurt(effect.AttackData.get()));
    }
    if (effect.AttackData) {
        Add(*effect.AttackData);
    }
    for (const auto& [part, hook] : effect.OnEnable()) {
        if (effect.Path) {
            // The hook's part is a child of the effect, so its path begins with the effect's path.
            Add(BodyUse::Spawn, effect.Path->Path + "/" + part);
        }
        hook->AddNeeds(*this);
    }
}

void MonsterNeeds::Add(const AttackData2& attack) {
    if (attack.Fx) {
        Add(*attack.Fx);
    }
    if (attack.ControlFx) {
        Add(BodyUse::Effect, attack.ControlFx->Controlling->Path->Path);
        Add(*attack.ControlFx->Break);
    }
    if (attack.DeBuff) {
        Add(BodyUse::Effect, attack.DeBuff->FxActivePath);
        Add(BodyUse::Effect, attack.DeBuff->FxDuringPrefabsPath);
    }
    if (attack.CustomHit) {
        attack.CustomHit->AddNeeds(*this);
    }
}

void MonsterNeeds::Add(const BulletEmitter2& emitter) {
    emitter.AddNeeds(*this);
}

void MonsterNeeds::AddSummoned(const MonsterData2& minion) {
    AddOnce(Summoned, &minion);
}

}  // namespace pellorin
