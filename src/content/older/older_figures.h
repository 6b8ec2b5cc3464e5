#pragma once

#include "combat/defensive_fx.h"
#include "content/wildlife/creature_parts.h"

// The objects of an older monster: "Rotator" has the direction in which it looks, and "Look" turns the figure
// accordingly, because all figures are drawn looking left. The animator is on the monster itself, beside the
// components that its clips call.
namespace content::wild {

constexpr std::string_view kFigure = "Rotator/Look/Figure";
constexpr host::Vec2 kWhole{1, 1};

inline std::string Part(std::string_view name) {
    return std::string(kFigure) + "/" + std::string(name);
}

// A figure that turns and trembles, and the collider through which it is hit. It dies in a cloud of dust,
// "Puff".
struct Looks {
    host::Object &Rotator, &Figure;
    host::Collider& DamageReciever;
    redev::quastel::DefensiveFx& Fx;
};
Looks BuildLooks(host::Object& object, host::Vec2 size, host::Vec2 middle, std::span<const FigurePart> parts,
                 const host::AnimatorPlan* plan);

}  // namespace content::wild
