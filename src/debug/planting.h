#pragma once

#include "debug/editor_nets.h"
#include "framework/behaviour.h"
#include "host/drawing/renderer.h"

// Tools that set many things into a level at once, and number them.
namespace redev {

// Scatters copies of a template over the solid things within a rectangle about it.
class RedevEditorPlanter : public RedevEditor {
public:
    Ref<Object> Template;
    uint32_t layerMask = 0;         // on what it plants, one bit a layer
    uint32_t layerMaskExclude = 0;  // where nothing is planted
    float space = 10;               // from copy to copy
    float perlinScale = 1;          // how much an even noise thins them
    Vec2 size{10, 10};

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { _marks.Begin(); }
    void execute();

private:
    void PlantAt(Vec2 place);

    pellorin::GizmosList _marks;
};

// Plants a row of seeds on the ground below, or the ceiling above, what is drawn on its object.
class Gardener : public RedevBehaviour {
public:
    bool fromTopToBottom = true;
    float padding = 0;  // beyond both ends of the row
    float space = 20;
    float rayRadius = 0;     // radius of what must have room on the way to the ground
    float rateRandom = 1;    // the share of places that are tried
    float random = 0;        // how uneven the row is, and how much the seeds are turned
    Ref<Object> seedsGroup;  // with children, of which each place gets one by chance
    Ref<Object> seed;        // the one of all places, or the last one that was chosen
    Ref<Object> parent;      // below which the row hangs
    bool plantNow = false;

    const std::string& Preset() const { return _template; }
    void SetPreset(std::string_view name);  // all names mean the same one: an even grid

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    Object& plant();  // returns the object that holds the new row

private:
    void RequestPlanting() { plantNow = true; }
    void PlantBelow(Vec2 place, Object& row);

    std::string _template = "grid";
};

// Puts the children of an object onto the ground beneath them.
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
