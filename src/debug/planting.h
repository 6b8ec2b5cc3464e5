#pragma once

#include "debug/editor_nets.h"
#include "framework/behaviour.h"
#include "host/drawing/renderer.h"

// Tools that place many things in a level at once, or number them.
namespace redev {

// Places copies of a template on solid things. It does this in a rectangle around the template.
class RedevEditorPlanter : public RedevEditor {
public:
    Ref<Object> Template;
    uint32_t layerMask = 0;         // layers of the things on which it places copies, one bit for each
    uint32_t layerMaskExclude = 0;  // layers on which it never places copies, one bit for each
    float space = 10;               // distance between two copies
    float perlinScale = 1;          // the higher this is, the more copies are left out at random
    Vec2 size{10, 10};

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { _marks.Begin(); }
    void execute();

private:
    void PlantAt(Vec2 place);

    pellorin::GizmosList _marks;
};

// Places a row of copies of `seed` on the ground below the sprite of its object, or on the ceiling above it.
class Gardener : public RedevBehaviour {
public:
    bool fromTopToBottom = true;
    float padding = 0;  // how far the row of copies extends beyond the sprite at each end
    float space = 20;
    float rayRadius = 0;     // radius of the circle that searches for the ground; 0: a thin ray searches
    float rateRandom = 1;    // probability that a place gets a copy, from 0 to 1
    float random = 0;        // greatest random offset in units, and greatest random turn in full circles
    Ref<Object> seedsGroup;  // its children are templates, and each place gets a random one of them
    Ref<Object> seed;    // the template for all places; with `seedsGroup`, the template that was used last
    Ref<Object> parent;  // parent of the new row
    bool plantNow = false;

    const std::string& Preset() const { return _template; }
    // the name has no effect: there is only one preset, a regular grid
    void SetPreset(std::string_view name);

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    Object& plant();  // returns the parent of the new copies

private:
    void RequestPlanting() { plantNow = true; }
    void PlantBelow(Vec2 place, Object& row);

    std::string _template = "grid";
};

// Moves the children of an object down onto the ground.
class RedevGardenerHeightSnaper : public Component {
public:
    Ref<Object> group;
    Vec3 offset;

    void Fields(FieldList& fields) override;
    void execute();
};

// Renames the children of its object. The new names are `prefix` and a number.
class RedevRenameOrder : public Component {
public:
    std::string prefix = "renamed : ";

    void Fields(FieldList& fields) override;
    void execute();
};
using RedevEditorRenameOrder = RedevRenameOrder;

}  // namespace redev
