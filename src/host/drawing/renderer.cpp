#include "host/drawing/renderer.h"

#include <algorithm>
#include <utility>

#include "host/drawing/camera.h"
#include "host/drawing/device.h"
#include "host/drawing/drawn_aside.h"
#include "host/drawing/paint.h"
#include "host/drawing/ready_picture.h"
#include "host/drawing/rimmed_group.h"
#include "host/drawing/screen_pass.h"
#include "host/drawing/sprite.h"
#include "host/drawing/still_world.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {

struct RendererList {
    std::vector<Renderer*> Active;

    void Add(Renderer& renderer) {
        renderer._index = Active.size();
        Active.push_back(&renderer);
    }
    void Remove(Renderer& renderer) {
        Active.back()->_index = renderer._index;
        Active[renderer._index] = Active.back();
        Active.pop_back();
    }
    // Updates which renderers are in view. Loops by index, since a callback may switch renderers on and off.
    void UpdateVisibility(const Camera* camera) {
        Area seen = camera ? camera->VisibleArea() : Area{};
        for (size_t i = 0; i < Active.size(); ++i) {
            Renderer& renderer = *Active[i];
            bool visible = camera && IsSeen(renderer, seen);
            if (visible != renderer._visible) {
                renderer.SetVisible(visible);
            }
        }
    }
    static bool IsSeen(const Renderer& renderer, const Area& seen) {
        Area bounds = renderer.Bounds();
        return bounds.min.x < bounds.max.x && bounds.min.y < bounds.max.y && bounds.Overlaps(seen);
    }
};

namespace {

constexpr int kMaxGroupDepth = 4;      // levels of nested groups, including the renderer itself
constexpr float kDepthSteps = 1000;    // z is compared in thousandths, to ignore rounding errors of rotations
constexpr float kShadowDistance = 7;   // from a paper figure to its shadow, in points at the usual zoom
constexpr double kSettlingTime = 0.3;  // seconds for which RepaintWorld redraws a paused world every frame
constexpr Color kShadowInk{30 / 255.0f, 20 / 255.0f, 40 / 255.0f, 45 / 255.0f};

RendererList renderers;

struct SortKey {
    uint64_t Rank;  // sorting layer, order and depth in one number
    uint64_t Age;
    bool operator==(const SortKey&) const = default;
    bool operator<(const SortKey& other) const {
        return Rank != other.Rank ? Rank < other.Rank : Age < other.Age;
    }
};

// A renderer to draw in this frame. `Keys` begins with the key of the outermost group and ends with the
// renderer's own key. No other renderer has the same own key, so the keys of two items always differ
// somewhere.
struct Item {
    SortKey Keys[kMaxGroupDepth];
    Renderer* What;
    SortingGroup* Paper;  // outermost group around the renderer whose `PaperShadow` is true, or null
    Color Tint;           // the tints of all groups around the renderer, multiplied
    Vec2 Aside;           // how far a `DrawnAside` moves the drawing, in units
};
std::vector<Item> items;
std::vector<const Item*> sorted;

SortKey KeyOf(SortingLayer layer, int order, float z, uint64_t age) {
    constexpr int kOrderReach = 1 << 23;
    auto depth = static_cast<int32_t>(std::clamp(z * kDepthSteps, -2e9f, 2e9f));
    uint64_t rank = static_cast<uint64_t>(layer) << 56;
    rank |= static_cast<uint64_t>(std::clamp(order, -kOrderReach, kOrderReach - 1) + kOrderReach) << 32;
    rank |= static_cast<uint32_t>(~depth) ^ 0x80000000u;  // things farther away are drawn first
    return {rank, age};
}

Item Describe(Renderer& renderer) {
    Item item{};
    item.What = &renderer;
    SortKey inwards[kMaxGroupDepth];  // first the renderer's own key, last that of the outermost group
    int count = 0;
    bool leaves = false;
    const Object* object = &renderer.Owner();
    inwards[count++] = KeyOf(renderer.Sorting, renderer.Order, object->Position().z, renderer.Sequence());
    for (; object; object = object->Parent()) {
        for (Component* component : object->Components()) {
            if (!component->IsActive()) {
                continue;
            }
            if (auto* group = As<SortingGroup>(*component)) {
                if (!std::exchange(leaves, group->Leaves)) {
                    inwards[std::min(count++, kMaxGroupDepth - 1)] =
                        KeyOf(group->Sorting, group->Order, object->Position().z, group->Sequence());
                }
                item.Paper = group->PaperShadow ? group : item.Paper;
                item.Tint = item.Tint * group->Tint;
            } else if (const auto* aside = As<DrawnAside>(*component)) {
                item.Aside += aside->Shift;
            }
        }
    }
    count = std::min(count, kMaxGroupDepth);
    std::reverse_copy(inwards, inwards + count, item.Keys);
    return item;
}

Mat Beside(Mat toScreen, Vec2 aside) {
    toScreen.place = toScreen.Point(aside);
    return toScreen;
}

void DrawItem(const Item& item, const Mat& toScreen) {
    const Color own = std::exchange(item.What->Tint, item.What->Tint * item.Tint);
    item.What->Draw(Beside(toScreen, item.Aside));
    item.What->Tint = own;
}

// Draws the sprite's shape in the rim's colour, once towards each corner.
void DrawRim(const Item& item, const RimmedGroup& group, const Mat& toScreen, float width) {
    auto* sheet = As<Sprite>(*item.What);
    if (!sheet || sheet->Sorting != SortingLayer::Default || sheet->Order < 0 ||
        sheet->Tint.a * item.Tint.a < 1) {
        return;
    }
    const Color tint = std::exchange(sheet->Tint, group.RimInk);
    const bool white = std::exchange(sheet->White, true);
    for (Vec2 corner : {Vec2{-1, -1}, {-1, 1}, {1, -1}, {1, 1}}) {
        Mat moved = Beside(toScreen, item.Aside);
        moved.place += corner * width;
        sheet->Draw(moved);
    }
    sheet->Tint = tint;
    sheet->White = white;
}

void DrawSeen(const Camera& camera) {
    DrawArea({}, {{0, 0}, kScreenSize}, camera.Background);
    Area seen = camera.VisibleArea();
    items.clear();
    for (Renderer* renderer : renderers.Active) {
        if (RendererList::IsSeen(*renderer, seen)) {
            items.push_back(Describe(*renderer));
        }
    }
    sorted.clear();
    for (const Item& item : items) {
        sorted.push_back(&item);
    }
    std::sort(sorted.begin(), sorted.end(), [](const Item* a, const Item* b) {
        return std::lexicographical_compare(a->Keys, std::end(a->Keys), b->Keys, std::end(b->Keys));
    });

    const Mat toScreen = Beside(camera.ToScreen(), camera.ShakeOffset());
    const float zoom = kUsualCameraSize / camera.OrthographicSize;
    Mat dropped = toScreen;
    dropped.place.y -= kShadowDistance * zoom;
    bool shadows = Quality() == kBestQuality;
    for (size_t i = 0; i < sorted.size();) {
        size_t end = i + 1;
        if (SortingGroup* paper = sorted[i]->Paper) {
            while (end < sorted.size() && sorted[end]->Paper == paper) {
                ++end;
            }
            for (size_t part = i; part < end && shadows; ++part) {
                sorted[part]->What->DrawShadow(Beside(dropped, sorted[part]->Aside), kShadowInk);
            }
            const auto* rimmed = As<RimmedGroup>(*paper);
            for (size_t part = i; part < end && rimmed && rimmed->RimWidth > 0; ++part) {
                DrawRim(*sorted[part], *rimmed, toScreen, rimmed->RimWidth * zoom);
            }
        }
        for (; i < end; ++i) {
            DrawItem(*sorted[i], toScreen);
        }
    }
}

// While a page pauses the game and the camera rests, the world is drawn only once and then copied (see
// still_world.h). These values decide when that is possible.
struct {
    bool Wanted = false;
    double MovesUntil = 0;  // the world is drawn normally until this time (unscaled)
    Vec3 Place, Up;         // position and upward direction of the camera in the last frame
} still;

bool StandsStill(const Camera& camera) {
    const Mat view = camera.ToScreen();
    const Vec3 place = view.Point(camera.ShakeOffset());
    const bool rests =
        place == std::exchange(still.Place, place) && view.up == std::exchange(still.Up, view.up);
    return IsWorldImageFrozen() && rests && Time().UnscaledNow > still.MovesUntil;
}

void DrawWorld() {
    if (const Camera* camera = Camera::Main()) {
        auto draw = [camera] { DrawThrough(camera->Passes, [camera] { DrawSeen(*camera); }); };
        if (StandsStill(*camera)) {
            device::DrawOnce(draw);
        } else {
            device::DropStill();
            draw();
        }
    }
}

}  // namespace

void Renderer::Fields(FieldList& fields) {
    fields.Add("Sorting", Sorting).Add("Order", Order).Add("Tint", Tint);
}

void Renderer::OnEnable() {
    renderers.Add(*this);
}
void Renderer::OnDisable() {
    renderers.Remove(*this);
    if (_visible) {
        SetVisible(false);
    }
}

void Renderer::SetVisible(bool visible) {
    _visible = visible;
    // Loops by index, because a callback may add components to the object.
    for (size_t i = 0; i < Owner().Components().size(); ++i) {
        Component* component = Owner().Components()[i];
        if (component->Class().Callbacks & kHasVisibility) {
            RunGuarded(component->Class().Name, [component, visible] {
                visible ? component->OnBecameVisible() : component->OnBecameInvisible();
            });
        }
    }
}

void SortingGroup::Fields(FieldList& fields) {
    fields.Add("Sorting", Sorting).Add("Order", Order).Add("Tint", Tint);
    fields.Add("Leaves", Leaves).Add("PaperShadow", PaperShadow);
}

void FreezeWorldImage(bool isStill) {
    still.Wanted = isStill;
}
bool IsWorldImageFrozen() {
    return still.Wanted && TimeScale() == 0;
}
void RepaintWorld() {
    still.MovesUntil = Time().UnscaledNow + kSettlingTime;
}

void StartDrawing() {
    still = {};
    AddStep(Stage::After, [](float) { renderers.UpdateVisibility(Camera::Main()); });
    AddDrawing(kDrawWorld - 1, MakePicturesReady);
    AddDrawing(kDrawWorld, DrawWorld);
}

}  // namespace host
