#pragma once

#include <vector>

#include "host/drawing/drawn_aside.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace redev {

// Keeps the parts of a figure that stick out, such as a gun, a snout or its back, out of walls. For the
// object that turns with the figure. It moves only the sprites and the hit boxes: the figure's own position,
// from which it walks and strikes, stays.
class StandsBack : public host::Component {
public:
    std::vector<host::Vec2> Tips;    // ends of the parts that stick out, relative to this object
    host::Ref<host::Collider> Feet;  // the collider that walls stop; while it is off, the walls are ignored
    std::vector<host::Ref<host::Object>> Others;  // objects that aren't below this one, but must move with it

    void FindTips();  // fills `Tips` with the ends of all visible sprites below this object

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
    float _aside = 0;  // how far the figure is moved to the right, in units
};

// Like StandsBack, but for the hero, who moves too fast for it, and whose reach and aim mustn't change. Only
// moves sprites: the hero's own, and those of everything that he wears. As he comes near a wall his sprites
// move more slowly than he does, so that they never stop suddenly.
class SeenOutside : public host::DrawnAside {
public:
    host::Area Body, Seen;         // the part that rock stops, and all visible parts, relative to this object
    host::Ref<host::Sprite> Head;  // the hero's widest part, which leans forward in a run, a dash or a blow

    void Fields(host::FieldList& fields) override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 Wanted() const;
    float Pushed(host::Vec2 side) const;
    float HeadReach(host::Vec2 side) const;

    host::Vec2 _place;  // the hero's position in the last frame
};

}  // namespace redev
