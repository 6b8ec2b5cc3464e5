#pragma once

#include "combat/battle_manager.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "ui/framework/small_widgets.h"

// For all creatures of the older game: the icons over their heads, and a class that stops the physics of
// creatures that are out of sight.
namespace redev::quastel {

// Shows the health and the mood of a creature over its head. The battle updates it in each frame.
class Mark : public Component, public IMark {
public:
    Ref<HealthHeart> HealthBar;
    Ref<Sprite> FeelingIcon;
    const Picture *Hungry = nullptr, *Love = nullptr, *Anger = nullptr, *Scared = nullptr;

    void Fields(FieldList& fields) override;
    void Refresh(IMarkable& target) override;
    const Picture* GetFeelingIcon(Feeling feeling) const;  // returns null for feelings without an icon
};

// No stage uses it.
class PoolMarks : public Component {
public:
    ComponentsPool<Mark> Marks;

    void Fields(FieldList& fields) override { fields.Add("Marks", Marks); }
    Mark* Spawn() { return Marks.Spawn(); }
    void UnparentAll() { Marks.UnparentAll(); }
};

// Stops the physics of bodies while they are far from the camera. The battle's scene calls `Update` in each
// frame.
class DisableRigidbodyOutOfSight {
public:
    static void Add(Body& body) { _bodies.emplace_back(body); }
    static void Clear() { _bodies.clear(); }
    static void Update();

private:
    static inline std::vector<Ref<Body>> _bodies;
};

}  // namespace redev::quastel
