#pragma once

#include "debug/editor_nets.h"
#include "framework/behaviour.h"
#include "host/drawing/renderer.h"

// Tools that place many things in a level at once, and number them.
namespace redev {

// Places copies of a template on the solid things within a rectangle around it.
class RedevEditorPlanter : public RedevEditor {
public:
    Ref<Object> Template;
    uint32_t layerMask = 0;         // layers on which it plants, one bit each
    uint32_t layerMaskExclude = 0;  // layers on which it never plants
    float space = 10;               // distance between two copies
    float perlinScale = 1;          // strength of the noise that leaves out some copies
    Vec2 size{10, 10};

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { _marks.Begin(); }
    void execute();

private:
    void PlantAt(Vec2 place);

    pellorin::GizmosList _marks;
};

// Plants a row of copies (`seed`) on the ground below the area of its object's sprite, or on the ceiling
// above it.
class Gardener : public RedevBehaviour {
public:
    bool fromTopToBottom = true;
    float padding = 0;  // length that is added at both ends of the row
    float space = 20;
    float rayRadius = 0;     // radius that must be free on the way to the ground
    float rateRandom = 1;    // fraction of the positions that are tried
    float random = 0;        // how irregular the positions and the rotations are
    Ref<Object> seedsGroup;  // its children are templates; each position gets a random one
    Ref<Object> seed;        // the template for all positions, or the last random one
    Ref<Object> parent;      // parent of the row
    bool plantNow = false;

    const std::string& Preset() const { return _template; }
    void SetPreset(std::string_view name);  // all names select the same preset: an even grid

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    Object& plant();  // returns the object that holds the new row

private:
    void RequestPlanting() { plantNow = true; }
    void PlantBelow(Vec2 place, Object& row);

    std::string _template = "grid";
};

// Moves the children of an object onto the ground below them.
class RedevGardenerHeightSnaper : public Component {
public:
    Ref<Object> group;
    Vec3 offset;

    void Fields(FieldList& fields) override;
    void execute();
};

// Numbers the children of its object.
class RedevRenameOrder : public Component {
public:
    std::string prefix = "renamed : ";

    void Fields(FieldList& fields) override;
    void execute();
};
using RedevEditorRenameOrder = RedevRenameOrder;

}  // namespace redev
