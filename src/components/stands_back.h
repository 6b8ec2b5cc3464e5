#pragma once

#include <vector>

#include "host/drawing/drawn_aside.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace redev {

// Keeps a figure away from walls by as much as sticks out of it, such as a gun, a snout or its back. Lies on
// the object that turns with the figure, and moves only its pictures and the places where it can be hit: the
// figure walks, and strikes, from where it is.
class StandsBack : public host::Component {
public:
    std::vector<host::Vec2> Tips;                 // ends of what sticks out, as this object sees it
    host::Ref<host::Collider> Feet;               // the collider that walls stop; while it is off none does
    std::vector<host::Ref<host::Object>> Others;  // that go with this object, though they lie beside it

    void FindTips();  // of all pictures below it, before and behind the figure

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
// keep out of the rock, his own and those of all that he wears. They slow down as he comes near a wall, and
// thus never stop or start by themselves.
class SeenOutside : public host::DrawnAside {
public:
    host::Area Body, Seen;         // the part that rock stops, and all that is seen, from this object
    host::Ref<host::Sprite> Head;  // the hero's widest part, which leans forward in a run, a dash or a blow

    void Fields(host::FieldList& fields) override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 Wanted() const;
    float Pushed(host::Vec2 side) const;
    float HeadReach(host::Vec2 side) const;

    host::Vec2 _place;  // where the hero was
};

}  // namespace redev
