#pragma once

#include <vector>

#include "host/drawing/drawn_aside.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace redev {

// Whoever stands at a wall keeps away from it by what sticks out of him, such as a gun, a snout or his back.
// It lies on what turns with him, and moves only what one sees and where he is hit: he walks, and strikes,
// from where he is.
class StandsBack : public host::Component {
public:
    std::vector<host::Vec2> Tips;                 // of what sticks out, as this object sees it
    host::Ref<host::Collider> Feet;               // that walls stop; while it is off none does
    std::vector<host::Ref<host::Object>> Others;  // that go with this object, though they lie beside it

    void FindTips();  // of all pictures below it, before and behind him

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;

private:
    struct Part {
        host::Ref<host::Object> Moved;
        host::Vec3 Place;
    };
    struct Blow {
        host::Ref<host::Collider> Shape;
        host::Vec2 Place;
    };

    bool IsRockNear(const host::Area& feet, float gap) const;
    float Wanted() const;
    void MoveBy(float aside);

    std::vector<Part> _parts;
    std::vector<Blow> _blows;
    float _aside = 0;  // units to the right
};

// The same for the hero, who is too fast for that, and whose reach and aim mustn't change: only the pictures
// keep out of the rock, his own and all that he wears, as they are drawn. They go the slower the nearer he
// comes to a wall, and thus never stop or start by themselves.
class SeenOutside : public host::DrawnAside {
public:
    host::Area Body, Seen;         // what the rock stops, and what one sees as he stands, from this object
    host::Ref<host::Sprite> Head;  // his widest part, which leans forward as he runs, dashes and strikes

    void Fields(host::FieldList& fields) override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 Wanted() const;
    float Pushed(host::Vec2 side) const;
    float HeadReach(host::Vec2 side) const;

    host::Vec2 _place;  // where he was
};

}  // namespace redev
