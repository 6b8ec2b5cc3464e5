/*
 * Gives the modules of older dishes their test of the current hit, their effect at the target and
 * their number formats.
 */
#include "cuisine/older/hit_modules.h"

#include <fmt/format.h>

#include <cmath>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "engine/extension.h"
#include "framework/text.h"

namespace redev::quastel::dishes {

bool HitModule::Is(Mark mark) const {
    const Offensive* attacker = PipelineOffensive();
    // A null mark accepts the hit even without an attacker. With a mark, a missing attacker or
    // missing AttackData means no match.
    return !mark || (attacker && attacker->AttackData && (*attacker->AttackData).*mark);
}

void HitModule::ShowAtTarget(const Ref<redev::FxManager>& effect) const {
    if (effect && Defensive()) {
        effect->PlayAt(Defensive()->Place());
    }
}

std::string TranslateWith(std::string_view source, std::initializer_list<std::string> values) {
    return FormatText(pellorin::Translate(source), values);
}

std::string RoundedText(float number) {
    return fmt::format("{}", static_cast<int>(std::nearbyint(number)));
}

std::string Plain(float number) {
    return fmt::format("{}", number);
}

}  // namespace redev::quastel::dishes
