#pragma once

#include <initializer_list>
#include <string_view>

#include "monsters/monster.h"
#include "monsters/monster_needs.h"

// Base class and functions for bosses such as WanCai: their attacks are components on parts of the boss's
// figure.
namespace pellorin {

// A component on the part from which a boss shoots. It is active while a clip switches that part on.
class BossPart : public Component {
public:
    Ref<pellorin::Monster> Monster;

protected:
    Vec2 Place() const { return Owner().Position().XY(); }
};

// Adds a T to the part at the path, or to the whole figure if the path is empty. Returns null if there is no
// such part.
template <class Part>
Part* AddPart(Monster& monster, std::string_view path) {
    Object* object = path.empty() ? &monster.Animator->Owner() : monster.FindPart(path);
    if (!object) {
        return nullptr;
    }
    Part& part = object->GetOrAdd<Part>();
    part.Monster = monster;
    return &part;
}

struct ClipAndPart {
    const char *Clip, *Part;
};
inline void AddMuzzles(MonsterNeeds& needs, std::initializer_list<ClipAndPart> muzzles) {
    for (const auto& [clip, part] : muzzles) {
        needs.BeginClip(clip);
        needs.Add(BodyUse::Muzzle, part);
        needs.EndClip();
    }
}

}  // namespace pellorin
