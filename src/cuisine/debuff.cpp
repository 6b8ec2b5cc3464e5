/*
 * Finds a debuff's effects in a template, builds its texts and hands it to the target of a hit.
 * SetPrefabRoot fills FxActive and FxDuring from the template, and GetDescription supplies the
 * text that GetDescriptionsInline puts after the name.
 */
#include "cuisine/debuff.h"

#include "combat/defensive.h"
#include "components/game/path.h"
#include "cuisine/poisons.h"
#include "engine/extension.h"

namespace pellorin {

void DeBuff::SetPrefabRoot(Object& root) {
    auto find = [&root](const std::string& path) {
        return path.empty() ? nullptr : Fx::TryCreate(RelativeToPrefab(path).GetChild(root));
    };
    // FxPrefab wins: FxActivePath is ignored when both are set. An empty path gives null.
    FxActive = FxPrefab ? Fx::TryCreate(FxPrefab.Get()) : find(FxActivePath);
    FxDuring = find(FxDuringPrefabsPath);
}

std::string DeBuff::GetDescription() const {
    std::vector<std::string> values;
    // The order of GetValues matters, because the placeholders in Description refer to positions.
    for (const DescribedValue& value : GetValues()) {
        values.push_back(value.Text);
    }
    return FormatText(Translate(Description), values);
}

std::string DeBuff::GetDescriptionsInline() const {
    const std::string values[] = {Translate(Name), GetDescription()};
    return FormatText(Translate("〈{0}〉：{1}"), values);
}

void DeBuff::TryAppendTo(const quastel::Offensive& offensive, quastel::Defensive& defensive,
                         std::shared_ptr<DeBuff> debuff) {
    // Each tick of a poison is also a hit, and such a hit must not poison the target again.
    if (!offensive.DontTriggerDot || !dynamic_cast<const Poison*>(debuff.get())) {
        defensive.AddDeBuff(std::move(debuff));
    }
}

}  // namespace pellorin
