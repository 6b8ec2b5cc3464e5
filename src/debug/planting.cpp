/*
 * Level-building tools that find surfaces with physics queries and put copies or existing objects
 * there. The two planting tools both walk in steps of `space` and let chance decide at each step,
 * but one tests points in a rectangle while the other casts rays from a line. The remaining tools
 * change the children of an object in place. Planting needs colliders in the scene, since a place
 * where the query finds nothing stays empty.
 */
#include "debug/planting.h"

#include "debug/debug_manager.h"
#include "framework/collections.h"
#include "host/base/noise.h"
#include "host/base/random.h"
#include "host/physics/physics.h"

namespace redev {
namespace {

constexpr float kMaxRayDistance = 2 * kParkingDistance;

}  // namespace

// --- Planter ---

void RedevEditorPlanter::Fields(FieldList& fields) {
    RedevEditor::Fields(fields);
    fields.Add("Template", Template).Add("layerMask", layerMask).Add("layerMaskExclude", layerMaskExclude);
    fields.Add("space", space).Add("perlinScale", perlinScale).Add("size", size);
    fields.Method("execute", &RedevEditorPlanter::execute);
}

void RedevEditorPlanter::execute() {
    // A step of zero or less would never reach the end of the loops below.
    if (space <= 0) {
        return;
    }
    for (float y = 0; y < size.y; y += space) {
        for (float x = 0; x < size.x; x += space) {
            // A higher product of noise and scale makes a copy less likely. With noise 0.5 and
            // scale 1, about half of such points get one; with scale 0, all of them do.
            if (RandomValue() >= PerlinNoise({x, y}) * perlinScale) {
                // Subtracting half the size centres the grid on the owner: with size 10 x 10, the
                // point (0, 0) becomes (-5, -5) in local space.
                PlantAt(Owner().ToWorld(Vec2{x, y} - size / 2).XY());
            }
        }
    }
}

void RedevEditorPlanter::PlantAt(Vec2 place) {
    std::vector<Collider*> found;
    OverlapPoint(place, found, {layerMask});
    // Only the first collider found decides. The shift moves the bit of its layer to the lowest
    // place: for layer 3 and mask 8, 8 >> 3 & 1 is 1, so the place is refused.
    if (found.empty() || (layerMaskExclude >> found.front()->Owner().Layer & 1)) {
        return;
    }
    Object& copy = Copy(*Template, &Owner());
    copy.SetPosition(place);
    copy.SetName(found.front()->Owner().Name());
}

void RedevEditorPlanter::Update(float) {
    _marks.Begin();
    if (quastel::DebugManager::ShowsMarks()) {
        // A single diagonal between opposite corners shows the extent of the rectangle.
        _marks.DrawLine(Owner().ToWorld(size / 2).XY(), Owner().ToWorld(-size / 2).XY(), {1, 0, 0});
    }
}

// --- Gardener ---

void Gardener::Fields(FieldList& fields) {
    fields.Add("fromTopToBottom", fromTopToBottom).Add("padding", padding).Add("space", space);
    fields.Add("rayRadius", rayRadius).Add("rateRandom", rateRandom).Add("random", random);
    fields.Add("seedsGroup", seedsGroup).Add("seed", seed).Add("parent", parent).Add("_template", _template);
    fields.Add("plantNow", plantNow).Method("plant", &Gardener::RequestPlanting);
}

// Makes planting regular: a `random` of 0 removes both offset and turn, and a `rateRandom` of 1
// fills each place. The direction and the templates stay as they are.
void Gardener::SetPreset(std::string_view name) {
    _template = name;
    padding = rayRadius = random = 0;
    space = 2;
    rateRandom = 1;
}

void Gardener::Update(float) {
    // Clears the flag while reading it, so one request plants one row.
    if (std::exchange(plantNow, false)) {
        plant();
    }
}

Object& Gardener::plant() {
    const Renderer& area = *Ref<Renderer>(Owner().GetBelow<Renderer>());
    const Vec2 middle = area.Owner().Position().XY(), reach = area.Bounds().Size() / 2;
    Object& row = CreateObject((seedsGroup ? seedsGroup : seed)->Name() + "Output", parent.Get());
    // The row stays inactive until it is filled, so its copies become active together.
    row.SetActive(false);
    const float end = reach.x + padding;
    // For a sprite 10 wide, padding 0 and space 2, x takes the values -5, -3, -1, 1, 3 and 5. A
    // space of zero or less gives an empty row instead of an endless loop.
    for (float x = -end; space > 0 && x <= end; x += space) {
        if (RandomValue() <= rateRandom) {
            // Rays start a full sprite height from the middle, beyond the edge they come from. For
            // a sprite 4 high, that is 4 above the middle and 2 above the top.
            const float height = 2 * reach.y * (fromTopToBottom ? 1.0f : -1.0f);
            PlantBelow(middle + Vec2{x, height} + RandomInBall().XY() * random, row);
        }
    }
    row.SetActive(true);
    return row;
}

void Gardener::PlantBelow(Vec2 place, Object& row) {
    const Vec2 way{0, fromTopToBottom ? -1.0f : 1.0f};
    const RayHit hit = rayRadius > 0 ? CastCircle(place, rayRadius, way, kMaxRayDistance)
                                     : CastRay(place, way, kMaxRayDistance);
    if (!hit) {
        return;
    }
    if (seedsGroup && !seedsGroup->Children().empty()) {
        seed = seedsGroup->Child(RandomRange(0, CountOf(seedsGroup->Children())));
    }
    Object& planted = Copy(*seed, &row);
    planted.SetPosition(hit.Point);
    // Turns around the vertical axis. With `random` 0.5 and a random value of 0.5, the angle is 90
    // degrees.
    planted.SetAngles({0, RandomValue() * 360 * random, 0});
}

// --- Other tools ---

void RedevGardenerHeightSnaper::Fields(FieldList& fields) {
    fields.Add("group", group).Add("offset", offset).Method("execute", &RedevGardenerHeightSnaper::execute);
}

void RedevGardenerHeightSnaper::execute() {
    constexpr float kRayStartHeight = 300;
    for (Object* child : group->Children()) {
        // The ray starts at a fixed height, whatever the height of the child, so a child below the
        // ground can be lifted onto it. Without a hit, the child stays where it is.
        if (const RayHit hit = CastRay({child->Position().x, kRayStartHeight}, {0, -1}, kMaxRayDistance)) {
            child->SetPosition(Vec3(hit.Point, child->Position().z) + offset);
        }
    }
}

void RedevRenameOrder::Fields(FieldList& fields) {
    fields.Add("prefix", prefix).Method("execute", &RedevRenameOrder::execute);
}

void RedevRenameOrder::execute() {
    // Numbers follow the order of the children and start at 0, as in "renamed : 0".
    for (int i = 0; Object * child : Owner().Children()) {
        child->SetName(prefix + std::to_string(i++));
    }
}

}  // namespace redev
