#pragma once

#include <vector>

#include "host/drawing/drawn_aside.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace redev {

// Keeps parts of a figure that stick out, such as a gun, a snout or its back, from being drawn inside walls.
// It is a component of the object that turns with the figure. It only moves the sprites and the hit boxes.
// The figure's own position, from which its steps and blows are measured, doesn't change.
class KeepPartsOutOfWalls : public host::Component {
public:
    std::vector<host::Vec2> Tips;    // ends of the parts that stick out, relative to this object
    host::Ref<host::Collider> Feet;  // collides with walls; while it is disabled, walls are ignored
    // objects that must move together with this object, but aren't its children
    std::vector<host::Ref<host::Object>> Others;

    void FindTips();  // adds the left and right ends of all visible sprites below this object to `Tips`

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

// Like StandsBack, but for the hero. He moves too fast for StandsBack, and his reach and aim mustn't change.
// So this component only moves sprites: those of the hero and of everything that he wears. When the hero
// comes near a wall, the sprites move more slowly than he does, so that they never stop suddenly.
class KeepSpritesOutOfWalls : public host::DrawnAside {
public:
    // Areas relative to this object. Body is the part of the hero that walls stop, Seen contains all his
    // visible parts.
    host::Area Body, Seen;
    // The head counts separately, because it is the hero's widest part, and leans forward when he runs,
    // dashes or strikes.
    host::Ref<host::Sprite> Head;

    void Fields(host::FieldList& fields) override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 Wanted() const;
    float ShiftAwayFrom(host::Vec2 side) const;
    float HeadReach(host::Vec2 side) const;

    host::Vec2 _place;  // the hero's position in the last frame
};

}  // namespace redev
