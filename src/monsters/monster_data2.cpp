/*
 * Turns the list `AllPairs` into a table of monster kinds that is searched by key, and works out
 * from a kind's data its health, body, needed body parts and description. `Initialize` has to run
 * before the look-ups: it fills the table, sets the keys that `FindAsset` and
 * `DescriptionTemplate` use, and derives `Sections`, which `Health` adds up. For the needs, one
 * collector is handed through the moving method, actions, spikes and modules of the kind, and each
 * of them adds its own.
 */
#include "monsters/monster_data2.h"

#include <fmt/format.h>

#include <numeric>
#include <ranges>

#include "bullets/spell_card.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "host/base/log.h"
#include "localization/localization_manager.h"
#include "monsters/action_data2.h"
#include "monsters/defensive_modules.h"
#include "monsters/event_delegate.h"
#include "monsters/moving_method.h"
#include "monsters/transform_state.h"
#include "scene/scene_event.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

RecordTable<MonsterData2> monsters;

}  // namespace

// --- Drops ---

bool Drops::Contains(const Ingredient3& ingredient) const {
    // Compares addresses, so another ingredient object with the same content doesn't count as
    // contained.
    return std::ranges::any_of(_list, [&](const Pair& pair) { return pair.Data == &ingredient; });
}

// Draws a number below the sum of the weights and subtracts the weights in turn until it becomes
// negative. With weights 1 and 3, a draw of 0 gives -1 at the first item, and a draw of 2 gives 1,
// then -2 at the second.
Ingredient3* Drops::RandomChooseOne() const {
    int lot = 0;
    for (const Pair& pair : _list) {
        lot += pair.Count;
    }
    lot = RandomRange(0, lot);
    for (const Pair& pair : _list) {
        lot -= pair.Count;
        if (lot < 0) {
            return pair.Data;
        }
    }
    return nullptr;
}

MonsterData2::MonsterData2() = default;
MonsterData2::~MonsterData2() = default;

// --- Look-ups ---

void MonsterData2::Initialize() {
    monsters.Clear();
    for (const auto& [name, record] : AllPairs) {
        record->_key = name;
        if (!monsters.Add(name, *record)) {
            LogError("two monsters have this key", name);
        }
        // `Sections` is rebuilt from scratch, so a second call doesn't append the same health
        // again. Older kinds have no `HealthSection` and keep the sections from their data.
        if (!record->HealthSection.empty()) {
            record->Sections.clear();
        }
        // Reversed because `Sections` begins with the section that is fought last: {300, 200}
        // becomes {200, 300}.
        for (int health : record->HealthSection | std::views::reverse) {
            record->Sections.push_back({health});
        }
    }
}

std::span<MonsterData2* const> MonsterData2::Datas() {
    return monsters.All();
}

MonsterData2& MonsterData2::FindByString(std::string_view key) {
    // One default object serves all failed look-ups, so callers share it. Its health section is
    // set again on each call. An empty key also leads here, but isn't logged.
    static MonsterData2 unknown;
    unknown.HealthSection = {100};
    MonsterData2* known = monsters.Find(key);
    if (!known && !key.empty()) {
        LogError("there is no such monster", key);
    }
    return known ? *known : unknown;
}

int MonsterData2::Health() const {
    return Sections.empty() ? kUsualHealth
                            : std::accumulate(Sections.begin(), Sections.end(), 0,
                                              [](int sum, const auto& part) { return sum + part.Health; });
}

// --- The monster's body ---

MonsterAsset MonsterData2::FindAsset() const {
    // The stage's own body takes precedence over the brought one. Without a current stage the
    // look-up gives an empty asset, and if there is no `BroughtBody` either, the caller gets an
    // asset without a prefab.
    const MonsterAsset own = SceneEvent::Current ? SceneEvent::Current->FindById(_key) : MonsterAsset{};
    return own.Prefab || !BroughtBody ? own : SceneEvent::LoadMonsterAsset(*BroughtBody);
}

void MonsterData2::AddNeeds(MonsterNeeds& needs) const {
    if (MovingMethodData) {
        MovingMethodData->AddNeeds(needs);
    }
    for (const auto& action : Actions) {
        action->AddNeeds(needs);
    }
    for (const Spike& spike : Spikes) {
        needs.Add(BodyUse::Spike, spike.Path, true);
        needs.Add(*spike.AttackData);
    }
    for (const auto& state : Transformer) {
        state->AddNeeds(needs);
    }
    for (const auto& module : DefensiveModules) {
        module->AddNeeds(needs);
    }
    for (const auto& delegate : Delegates) {
        delegate->AddNeeds(needs);
    }
    if (DodgeSencor) {
        DodgeSencor->AddNeeds(needs);
    }
    // `SpellCards` is a function pointer and null for kinds without cards. Calling it creates new
    // cards, which live only for this loop.
    for (const auto& card : SpellCards ? SpellCards() : std::vector<std::shared_ptr<SpellCardData>>()) {
        card->AddNeeds(needs);
    }
    AddNumberedNeeds(needs);
}

// Adds the clips, ranges and hit boxes of older monsters, which have numbers in their names.
void MonsterData2::AddNumberedNeeds(MonsterNeeds& needs) const {
    // Two melee entries give the clips "Melee_0" and "Melee_1" with the hit boxes "Melee_0_Attack"
    // and "Melee_1_Attack". The hit box must be added before `EndClip`, or it wouldn't be tied to
    // its clip.
    const auto add = [&needs](std::string_view sort, size_t count) {
        for (size_t i = 0; i < count; ++i) {
            const std::string clip = fmt::format("{}_{}", sort, i);
            needs.BeginClip(clip);
            needs.Add(BodyUse::HitBox, clip + "_Attack", true);
            needs.EndClip();
            needs.Add(BodyUse::Range, clip + "_Range");
        }
    };
    add("Melee", MeleeDamages.size());
    add("Dash", Dashes.size());
    for (size_t i = 0; i < ShootOneceDatas.size(); ++i) {
        // The same name is added for two uses: as a muzzle that the clip switches on, and as a
        // point outside of the clip.
        const std::string clip = fmt::format("Shoot_{}", i), gun = clip + "_Gunpoint";
        needs.BeginClip(clip);
        needs.Add(BodyUse::Muzzle, gun);
        needs.EndClip();
        needs.Add(BodyUse::Point, gun);
        needs.Add(BodyUse::Range, clip + "_Range");
        needs.Add(BodyUse::Bullet, clip + "_Bullet");
    }
    for (const SpawnerAction& spawn : Spawns) {
        // Several spawners share this clip and callback; the collector ignores the repetitions.
        needs.BeginClip("Spawn");
        needs.Add(BodyUse::Callback, "Spawner");
        needs.EndClip();
        needs.AddSummoned(*spawn.Minion);
    }
}

// --- Descriptions for players ---

std::string MonsterData2::DescriptionTemplate() const {
    std::vector<std::string> attacks;
    for (const auto& action : Actions) {
        // Actions without a text are left out, so that no separator stands beside an empty entry.
        if (std::string text = action->Describe(); !text.empty()) {
            attacks.push_back(std::move(text));
        }
    }
    std::vector<std::string> touches;
    for (const Spike& spike : Spikes) {
        const DescribedValue damage = spike.AttackData->Damage.AsInt();
        touches.push_back(FormatDescription(Translate("觸碰造成{0}點傷害"), {&damage, 1}));
    }
    if (!touches.empty()) {
        attacks.push_back(Join(touches, "，"));  // untranslated
    }
    const std::string name = Name.empty() ? _key : Translate(Name);
    // "{0}" stays in the template. The health for it comes from `ColoredValues`.
    return "《" + name + "》" + Translate("：生命{0}，") + Join(attacks, "；");  // untranslated
}

std::vector<DescribedValue> MonsterData2::ColoredValues() const {
    // With the sections {300, 200} this is 300, the first one in the fight, and not the sum.
    return {HealthSection.empty() ? Health() : HealthSection.front()};
}

}  // namespace pellorin
