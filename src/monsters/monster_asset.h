#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip.h"
#include "host/scene/object.h"

namespace pellorin {

// Stores the clips of a monster, a weapon or a dish, in the scene that contains its template.
class Clips : public Component {
public:
    std::vector<const Clip*> Array;

    void Fields(FieldList& fields) override { fields.Add("Array", Array); }
    const Clip* First() const { return Array.empty() ? nullptr : Array.front(); }
};

// The looks and clips of a monster, from the asset scene of its stage. Members are null if nothing was found.
struct MonsterAsset {
    std::string ID;
    Ref<Object> Prefab;
    const Clip* Idle = nullptr;
    const Clip* Move = nullptr;
    const Clip* Jump = nullptr;
    const Clip* Die = nullptr;
    const Clip* Feint = nullptr;
    const Clip* TurnAround = nullptr;
    const Clip* SpellBreak = nullptr;
    std::vector<const Clip*> AllClips;
};

}  // namespace pellorin
