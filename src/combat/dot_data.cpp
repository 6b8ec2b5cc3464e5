/*
 * Prepares damage over time for use: it fills a pool with copies of the tick effect, builds the
 * text for the player, and converts the data into a newer debuff.
 */
#include "combat/dot_data.h"

#include "combat/offensive.h"
#include "cuisine/poisons.h"
#include "framework/text.h"
#include "host/scene/object.h"
#include "weapons/attack_data2.h"

namespace redev {

// HitFx must be set here, whereas GetDot2 accepts null.
void DotData::InitalizePool() {
    HitFxPool.clear();
    for (int i = 0; i < kMaxEffects; ++i) {
        HitFxPool.emplace_back(Copy(HitFx->Owner()).Get<FxManager>());
    }
}

std::string DotData::Describe(quastel::Offensive& offensive) {
    if (Name.Original.empty()) {
        Name.Original = AssetName;
    }
    const std::string form = TranslationRow("〈{0}〉：{2}秒 內造成{1} 傷害；相同名稱不疊加。").Text();
    return FormatText(form, std::array{Name.Text(), offensive.Describe(Duration), std::to_string(Duration)});
}

std::shared_ptr<pellorin::DeBuff> DotData::GetDot2() const {
    // Damage per second times seconds, with the fraction cut off: 2.5 for 3 seconds gives 7.
    const int total = static_cast<int>(AttackData->Damage.Sum() * static_cast<float>(Duration));
    auto bleeding = std::make_shared<pellorin::DaggerDot>(Duration, total);
    bleeding->AttackData() = pellorin::AttackData2(*AttackData);
    bleeding->AttackData().IsDagger = true;
    bleeding->FxPrefab = HitFx ? &HitFx->Owner() : nullptr;
    return bleeding;
}

}  // namespace redev
