#pragma once

#include <span>
#include <string>
#include <vector>

#include "content/monsters/looks.h"
#include "host/animation/clip.h"

namespace content {

// What happens at its moments to the parts of a monster that an attack's clip switches on.
struct AttackParts {
    std::vector<std::string> HitBoxes;  // strike for a moment
    std::vector<std::string> Muzzles;   // glow first, then shoot as long as they are on
    std::vector<std::string> Callbacks;
    std::vector<std::string> Moving;  // of those above, who carry the monster along
};

// The clips of a monster, for a figure below "Look/Pose" that looks left. All attacks begin with a sign of
// 0.4 s, and end in a rest in which it can be struck.
class MonsterMoves {
public:
    MonsterMoves(const MonsterLook& look, std::span<const struct FigurePart> parts);

    const host::Clip* Idle() const;
    const host::Clip* Move() const;
    const host::Clip* Jump() const;
    const host::Clip* Die() const;
    const host::Clip* Feint() const;  // while it is stunned
    const host::Clip* Attack(std::string_view name, const AttackParts& parts) const;
    // Any other clip that a record names: it plays the callbacks and little else.
    const host::Clip* Other(std::string_view name, const AttackParts& parts) const;

private:
    host::Clip Named(std::string_view name) const;
    void Sway(host::Clip& clip, float seconds, float strength) const;

    const MonsterLook& _look;
    std::vector<std::string> _legs, _wings, _loose;  // paths of the parts that move by themselves
    std::vector<std::string> _tools;
};

}  // namespace content
