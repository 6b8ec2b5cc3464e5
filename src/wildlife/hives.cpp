#include "wildlife/hives.h"

#include <fmt/format.h>

#include "combat/trigger_attack.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/ribbons.h"

namespace redev::quastel {

void HiveDescriber::Describe(std::string& text) const {
    const auto hives = AllHives();
    if (hives.empty() || !hives.front()->ToSpawn) {
        return;
    }
    const Object& ally = *hives.front()->ToSpawn;
    const std::string values[] = {std::to_string(hives.size()), fmt::format("{}", HealthOf(ally)),
                                  AttackOf(ally)};
    text += FormatText(pellorin::Translate(Format()), values);
}

std::vector<Ref<Spawner_Vruna_HiveBuff>> HiveDescriber::AllHives() const {
    // Some hives may have been moved away from the dish's effect, to other parents. `GetRoots` finds the
    // objects that were moved. Objects may also have been moved away from these, so it repeats the search
    // this many times.
    constexpr int kGenerations = 3;
    std::vector<Ref<Spawner_Vruna_HiveBuff>> all;
    const auto add = [&all](Spawner_Vruna_HiveBuff* hive) {
        if (hive && !Contains(all, *hive)) {
            all.emplace_back(*hive);
        }
    };
    for (const auto& hive : Hives) {
        add(hive.Get());
    }
    std::vector<Spawner_Vruna_HiveBuff*> found;
    for (const Object* root : GetRoots(Owner(), kGenerations)) {
        root->CollectBelow(found, true);
    }
    std::ranges::for_each(found, add);
    return all;
}

// --- Wasps ---

std::string_view HiveBuffDescriber::Format() const {
    return "最多產生 {0}隻 小黃蜂幫助你攻擊敵人。 每個小黃蜂擁有 {1}生命 ，且{2}";
}

float HiveBuffDescriber::HealthOf(const Object& ally) const {
    return ally.GetBelow<FlyRibbon>(true)->Health.max;
}

std::string HiveBuffDescriber::AttackOf(const Object& ally) const {
    return ally.GetBelow<TriggerAttack_2>(true)->Describe();
}

// --- Fairies ---

std::string_view RedRibbonDescriber::Format() const {
    return "吸引 {0}隻 小蝶仙跟隨， 小蝶仙擁有 {1}生命 並發射 {2}的魔法彈攻擊敵人。";
}

float RedRibbonDescriber::HealthOf(const Object& ally) const {
    return ally.GetBelow<RedRibbon>(true)->Health.max;
}

std::string RedRibbonDescriber::AttackOf(const Object& ally) const {
    return ally.GetBelow<Bullet>(true)->Describe();
}

}  // namespace redev::quastel
