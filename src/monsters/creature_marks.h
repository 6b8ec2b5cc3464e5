#pragma once

#include "combat/battle_manager.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "ui/framework/small_widgets.h"

// Things that the older game keeps for all its creatures: the marks over their heads, and their rest while
// nobody sees them.
namespace redev::quastel {

// Shows over a creature how healthy it is and how it feels. The battle refreshes it each frame.
class Mark : public Component, public IMark {
public:
    Ref<HealthHeart> HealthBar;
    Ref<Sprite> FeelingIcon;
    const Picture *Hungry = nullptr, *Love = nullptr, *Anger = nullptr, *Scared = nullptr;

    void Fields(FieldList& fields) override;
    void Refresh(IMarkable& target) override;
    const Picture* GetFeelingIcon(Feeling feeling) const;  // null for feelings without an icon
};

// No stage uses it.
class PoolMarks : public Component {
public:
    ComponentsPool<Mark> Marks;

    void Fields(FieldList& fields) override { fields.Add("Marks", Marks); }
    Mark* Spawn() { return Marks.Spawn(); }
    void UnparentAll() { Marks.UnparentAll(); }
};

// Bodies that rest while they are far from the camera. The battle's scene updates the list each frame.
class DisableRigidbodyOutOfSight {
public:
    static void Add(Body& body) { _bodies.emplace_back(body); }
    static void Clear() { _bodies.clear(); }
    static void Update();

private:
    static inline std::vector<Ref<Body>> _bodies;
};

}  // namespace redev::quastel
