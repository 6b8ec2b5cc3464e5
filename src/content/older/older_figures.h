#pragma once

#include "combat/defensive_fx.h"
#include "content/wildlife/creature_parts.h"

// The objects of an older monster. "Rotator" has the direction in which the monster faces. "Look" turns the
// figure to match this, because all figures are drawn facing left. The animator is on the monster's own
// object, where its clips can call the other components.
namespace content::wild {

constexpr std::string_view kFigure = "Rotator/Look/Figure";
constexpr host::Vec2 kWhole{1, 1};

inline std::string Part(std::string_view name) {
    return std::string(kFigure) + "/" + std::string(name);
}

// The figure of a creature, which can turn and tremble, and the collider that attacks hit. When the creature
// dies, its figure disappears in a cloud of dust, the child "Puff".
struct Looks {
    host::Object &Rotator, &Figure;
    host::Collider& DamageReciever;
    redev::quastel::DefensiveFx& Fx;
};
Looks BuildLooks(host::Object& object, host::Vec2 size, host::Vec2 middle, std::span<const FigurePart> parts,
                 const host::AnimatorPlan* plan);

}  // namespace content::wild
