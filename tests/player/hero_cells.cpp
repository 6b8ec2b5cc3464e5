#include "hero_cells.h"

#include <fmt/format.h>

#include <algorithm>

#include "combat/damage_numbers.h"
#include "combat/faction.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/drawing/renderer.h"
#include "host/scene/scene.h"
#include "script.h"
#include "sheets.h"

namespace player {
namespace {

using host::Object;
using host::Vec2;
using redev::quastel::HeroManager;

// From the figure on, or from what is launched, and its colour: most flashes are called alike. Copies are
// called as what they are copies of.
std::string PathOf(const host::Renderer& picture) {
    const host::Color& tint = picture.Tint;
    std::string path = fmt::format(" {:.2f} {:.2f} {:.2f}", tint.r, tint.g, tint.b);
    for (const Object* part = &picture.Owner(); part; part = part->Parent()) {
        constexpr std::string_view kCopied = "(Clone)";
        std::string_view name = part->Name();
        name = name.ends_with(kCopied) ? name.substr(0, name.size() - kCopied.size()) : name;
        if (name == "HeroModel" || part == HeroManager::Instance->Figure()) {
            break;
        }
        path.insert(0, fmt::format("/{}", name));
    }
    return path;
}

}  // namespace

void EnterRange() {
    Do("load Range");
    Do("wait 3.5");
    host::Camera::Main()->Background = host::Color::Hex(0xc6cbb0);
}

void Stand(float fromTarget, Vec2 aim) {
    HeroManager& hero = *HeroManager::Instance;
    hero.Health().SetRate(1);
    const float target = redev::quastel::Defensive::GetFaction(false)[0].WolrdPosition().x;
    hero.SetWorldPosition({target - fromTarget, hero.WorldPosition().y});
    for (int i = 0; i < 2; ++i) {  // the camera comes along
        const Vec2 point = host::Camera::Main()->WorldToScreen(hero.WorldPosition() + aim);
        Do(fmt::format("point {} {}", point.x, point.y));
        Do("wait 0.3");
    }
}

// Without the numbers that would lie over what hits.
void HeroCell(std::string_view name) {
    std::vector<redev::quastel::DamageNumber*> numbers;
    host::CollectAll(numbers);
    for (const auto* number : numbers) {
        number->Text->SetEnabled(false);
    }
    constexpr Vec2 kAbove{0, 0.25f}, kSize{2.2f, 1.7f};
    Cell(name, host::Area::Around(HeroManager::Instance->WorldPosition() + kAbove, kSize));
}

std::set<std::string> InSight(const Object& prefab) {
    std::vector<host::Renderer*> own, all;
    prefab.CollectBelow(own, true);
    host::CollectAll(all);
    std::set<std::string, std::less<>> names;  // which most pictures don't share
    std::set<std::string> paths, seen;
    for (const host::Renderer* picture : own) {
        const std::string root = "/" + prefab.Name();  // which its copies lack
        std::string path = PathOf(*picture);
        paths.insert(path.starts_with(root) ? path.substr(root.size()) : path);
        names.insert(picture->Owner().Name());
    }
    for (const host::Renderer* picture : all) {
        if (picture->IsVisible() && names.contains(picture->Owner().Name())) {
            if (std::string path = PathOf(*picture); paths.contains(path)) {
                seen.insert(std::move(path));
            }
        }
    }
    return seen;
}

}  // namespace player
