/*
 * Poses the hero beside a target and takes his picture for a sheet. EnterRange comes first, since
 * Stand needs the target in the loaded scene; HeroCell then cuts out the area around wherever the
 * hero is.
 */
#include "hero_cells.h"

#include <fmt/format.h>

#include "combat/damage_numbers.h"
#include "combat/faction.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "script.h"
#include "sheets.h"

namespace player {

using host::Vec2;
using redev::quastel::HeroManager;

void EnterRange() {
    DoAll({"load Range", "wait 3.5"});
    host::Camera::Main()->Background = host::Color::Hex(0xc6cbb0);
}

void Stand(float fromTarget, Vec2 aim) {
    HeroManager& hero = *HeroManager::Instance;
    hero.Health().SetRate(1);
    // Takes the first of the faction without checking that there is one.
    const float target = redev::quastel::Defensive::GetFaction(false)[0].WolrdPosition().x;
    hero.SetWorldPosition({target - fromTarget, hero.WorldPosition().y});
    for (int i = 0; i < 2; ++i) {  // twice, because the camera comes along
        // A screen point is good for one camera position, so the second round converts it again
        // after the camera has moved.
        const Vec2 point = host::Camera::Main()->WorldToScreen(hero.WorldPosition() + aim);
        DoAll({fmt::format("point {} {}", point.x, point.y), "wait 0.3"});
    }
}

// Takes the cell without damage numbers, which would cover the attack.
void HeroCell(std::string_view name) {
    std::vector<redev::quastel::DamageNumber*> numbers;
    host::CollectAll(numbers);
    for (const auto* number : numbers) {
        number->Text->SetEnabled(false);
    }
    constexpr Vec2 kOffset{0, 0.25f}, kSize{2.2f, 1.7f};
    Cell(name, host::Area::Around(HeroManager::Instance->WorldPosition() + kOffset, kSize));
}

}  // namespace player
