/*
 * Draws the user interface and relates screen positions and groups to its objects. Enabled
 * canvases are in a shared list, which is sorted when it is requested. In the interface's drawing
 * step each separate canvas over the screen paints its tree, parents before children; a canvas in
 * the world paints its tree in the same way through `Draw`. Opacity is passed down while painting,
 * but for a single object it is collected upwards through the groups.
 */
#include "host/ui/canvas.h"

#include <algorithm>

#include "host/drawing/camera.h"
#include "host/drawing/paint.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/ui/interface_state.h"

namespace host {
namespace {

// These are plain pointers: `OnEnable` adds a canvas, and `OnDisable` must remove it before it is
// destroyed.
std::vector<Canvas*> canvases;

const CanvasGroup* GroupOf(const Object& object) {
    const auto* group = object.Get<CanvasGroup>();
    return group && group->IsActive() ? group : nullptr;
}

// Calls `take` for each CanvasGroup of the object and its parents, from the inside outwards. Stops after a
// group that ignores its parents.
template <class Take>
void ForGroupsAbove(const Object* object, Take take) {
    for (; object; object = object->Parent()) {
        if (const CanvasGroup* group = GroupOf(*object)) {
            // This comes before the check, so a group that ignores its parents still counts
            // itself.
            take(*group);
            if (group->IgnoresParents) {
                return;
            }
        }
    }
}

// The map may reverse an axis, so the smaller and larger coordinates are determined again. Two
// opposite corners are only enough without rotation.
Area ScreenArea(const Mat& map, const Area& area) {
    Vec2 a = map.Point(area.min).XY(), b = map.Point(area.max).XY();
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

void PaintTree(const Object& object, const Mat& toScreen, float alpha);

void PaintChildren(const Object& object, const Mat& toScreen, float alpha) {
    for (Object* child : object.Children()) {
        if (!child->IsActive()) {
            continue;
        }
        const auto* canvas = child->Get<Canvas>();
        // A separate canvas is painted on its own and would otherwise appear twice. A child whose
        // canvas is disabled is left out with its whole tree.
        if (!canvas || (canvas->IsActive() && !IsDrawnSeparately(*canvas))) {
            PaintTree(*child, toScreen, alpha);
        }
    }
}

void PaintTree(const Object& object, const Mat& toScreen, float alpha) {
    // An Alpha of 0.5 inside a group with 0.5 gives 0.25, or 0.5 if the inner group ignores its
    // parents.
    if (const CanvasGroup* group = GroupOf(object)) {
        alpha = group->IgnoresParents ? group->Alpha : alpha * group->Alpha;
    }
    if (alpha <= 0) {
        return;
    }
    const Rect* rect = object.Get<Rect>();
    Area area = rect ? rect->Inner() : Area{};
    for (Component* component : object.Components()) {
        if (auto* graphic = component->IsActive() ? As<Graphic>(*component) : nullptr) {
            Color tint = graphic->Tint * graphic->Shade;
            tint.a *= alpha;
            if (tint.a > 0) {
                graphic->Paint(toScreen * object.World(), area, tint);
            }
        }
    }
    // The object's own graphics are already painted, so the mask only cuts off its children. The
    // clip lasts until `clip` is destroyed at the end of the block.
    const Mask* mask = object.Get<Mask>();
    if (mask && mask->IsActive()) {
        PaintClip clip(ScreenArea(toScreen * object.World(), area));
        PaintChildren(object, toScreen, alpha);
    } else {
        PaintChildren(object, toScreen, alpha);
    }
}

void DrawCanvases() {
    for (Canvas* canvas : SortedCanvases()) {
        if (!canvas->IsInWorld() && IsDrawnSeparately(*canvas)) {
            // The opacity is taken from the parent, because `PaintTree` applies the canvas's own
            // group. Starting at the canvas would apply that group twice.
            PaintTree(canvas->Owner(), ScreenMapOf(*canvas), AlphaAt(canvas->Owner().Parent()));
        }
    }
}

const Canvas* CanvasAbove(const Object& object) {
    return object.Parent() ? object.Parent()->GetAbove<Canvas>() : nullptr;
}

const Canvas& Outermost(const Canvas& canvas) {
    const Canvas* outermost = &canvas;
    while (const Canvas* above = CanvasAbove(outermost->Owner())) {
        outermost = above;
    }
    return *outermost;
}

// Extends `bounds` to include the object and all its children.
void ExtendBounds(const Object& object, Area& bounds) {
    const Rect* rect = object.Get<Rect>();
    if (rect && (object.Get<Graphic>() || object.Get<Canvas>())) {
        Vec3 corners[4];
        rect->WorldCorners(corners);
        for (Vec3 corner : corners) {
            bounds.min = {std::min(bounds.min.x, corner.x), std::min(bounds.min.y, corner.y)};
            bounds.max = {std::max(bounds.max.x, corner.x), std::max(bounds.max.y, corner.y)};
        }
    }
    for (Object* child : object.Children()) {
        if (child->IsActive()) {
            ExtendBounds(*child, bounds);
        }
    }
}

}  // namespace

// Sorts from back to front: first canvases in the world, then those over the screen. `Sorting`
// only counts in the world, and `Sequence` decides between equal Orders. The result is the shared
// list itself, so no canvas may be enabled or disabled while a caller loops over it.
const std::vector<Canvas*>& SortedCanvases() {
    auto isCovered = [](const Canvas* a, const Canvas* b) {
        bool worldA = a->IsInWorld(), worldB = b->IsInWorld();
        if (worldA != worldB) {
            return worldA;
        }
        if (worldA && a->Sorting != b->Sorting) {
            return a->Sorting < b->Sorting;
        }
        return a->Order != b->Order ? a->Order < b->Order : a->Sequence() < b->Sequence();
    };
    if (!std::is_sorted(canvases.begin(), canvases.end(), isCovered)) {
        std::sort(canvases.begin(), canvases.end(), isCovered);
    }
    return canvases;
}

bool IsDrawnSeparately(const Canvas& canvas) {
    const Canvas* above = CanvasAbove(canvas.Owner());
    return !above || above->Order != canvas.Order || above->Sorting != canvas.Sorting;
}

Mat ScreenMapOf(const Canvas& canvas) {
    const Canvas& outermost = Outermost(canvas);
    if (outermost.InWorld) {
        const Camera* camera = Camera::Main();
        return camera ? camera->ToScreen() : Mat{};
    }
    // The position of a canvas over the screen must not depend on its parent, which may move in the world.
    const Object* parent = outermost.Owner().Parent();
    // Painting multiplies this by the object's World, so the parent's part cancels out. With the
    // parent at (5, 0) and the canvas at (640, 360) inside it, World gives (645, 360), and the
    // inverse leads back to (640, 360).
    return parent ? parent->World().Inverse() : Mat{};
}

// Solves place = origin + x * right + y * up for x and y. With right (2, 0), up (0, 2) and a `way`
// of (4, 6), the area is 4 and the result (2, 3). If the axes are parallel or have no length,
// there is no single solution, and `local` stays unchanged.
bool LocalPlace(const Mat& toScreen, const Object& object, Vec2 place, Vec2& local) {
    const Mat map = toScreen * object.World();
    Vec2 right = map.right.XY(), up = map.up.XY(), way = place - map.place.XY();
    float area = right.x * up.y - right.y * up.x;
    if (std::abs(area) < 1e-9f) {
        return false;
    }
    local = {(way.x * up.y - way.y * up.x) / area, (right.x * way.y - right.y * way.x) / area};
    return true;
}

Vec2 ScreenToLocal(const Object& object, Vec2 place) {
    const auto* canvas = object.GetAbove<Canvas>();
    Vec2 local;
    LocalPlace(canvas ? ScreenMapOf(*canvas) : Mat{}, object, place, local);
    return local;
}

// --- Canvas ---

void Canvas::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("InWorld", InWorld).Add("TakesPointer", TakesPointer);
}

void Canvas::Awake() {
    Rect& rect = Owner().GetOrAdd<Rect>();
    bool isOuter = !Owner().Parent() || !Owner().Parent()->GetAbove<Rect>();
    if (!InWorld && isOuter) {
        rect.SetSizeDelta(kScreenSize);
        // With the pivot (0.5, 0.5) this is the middle of the screen, so that the lower left
        // corner is at (0, 0).
        rect.SetAnchoredPosition(kScreenSize * rect.Pivot());
    }
}

void Canvas::OnEnable() {
    Renderer::OnEnable();
    canvases.push_back(this);
}

void Canvas::OnDisable() {
    Renderer::OnDisable();
    std::erase(canvases, this);
}

bool Canvas::IsInWorld() const {
    return Outermost(*this).InWorld;
}

Area Canvas::Bounds() const {
    if (!IsInWorld() || !IsDrawnSeparately(*this)) {
        return {};
    }
    Vec2 place = Owner().Position().XY();
    // Starts with the canvas's own position, since an empty area would pull the origin of the
    // world into the bounds.
    Area bounds{place, place};
    ExtendBounds(Owner(), bounds);
    return bounds;
}

void Canvas::Draw(const Mat& toScreen) {
    PaintTree(Owner(), toScreen, AlphaAt(Owner().Parent()));
}

Canvas& CreateCanvas(std::string_view name, int order) {
    auto& canvas = CreateObject(name).Add<Canvas>();
    canvas.Order = order;
    return canvas;
}

Canvas& CreateWorldCanvas(std::string_view name, Object* parent, Vec2 size) {
    Object& object = CreateObject(name, parent);
    // The object is inactive while it is built, so that `Awake` runs only after `InWorld` is set.
    // Otherwise `Awake` could give it the size of the screen.
    object.SetActive(false);
    object.SetLocalScale({1 / kPointsPerUnit, 1 / kPointsPerUnit, 1});
    object.Add<Rect>().SetSizeDelta(size);
    auto& canvas = object.Add<Canvas>();
    canvas.InWorld = true;
    object.SetActive(true);
    return canvas;
}

// --- Groups and graphics ---

void CanvasGroup::Fields(FieldList& fields) {
    fields.Add("Alpha", Alpha).Add("Interactable", Interactable);
    fields.Add("BlocksPointer", BlocksPointer).Add("IgnoresParents", IgnoresParents);
}

void Graphic::Fields(FieldList& fields) {
    fields.Add("Tint", Tint).Add("TakesPointer", TakesPointer);
}

float AlphaAt(const Object* object) {
    float alpha = 1;
    ForGroupsAbove(object, [&](const CanvasGroup& group) { alpha *= group.Alpha; });
    return alpha;
}

bool CanBeHit(const Object* object) {
    bool can = true;
    ForGroupsAbove(object, [&](const CanvasGroup& group) { can = can && group.BlocksPointer; });
    return can;
}

bool IsInteractable(const Object& object) {
    bool works = true;
    ForGroupsAbove(&object, [&](const CanvasGroup& group) { works = works && group.Interactable; });
    return works;
}

void StartInterface() {
    StartPointers();
    AddStep(Stage::Settle, [](float) { StepLayouts(); });
    AddDrawing(kDrawInterface, DrawCanvases);
}

}  // namespace host
