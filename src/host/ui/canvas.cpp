#include "host/ui/canvas.h"

#include <algorithm>

#include "host/drawing/camera.h"
#include "host/drawing/paint.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/ui/interface_state.h"

namespace host {
namespace {

std::vector<Canvas*> canvases;

void PaintBelow(const Object& object, const Mat& toScreen, float alpha) {
    for (Component* component : object.Components()) {
        if (auto* group = component->IsActive() ? As<CanvasGroup>(*component) : nullptr) {
            alpha = group->IgnoresParents ? group->Alpha : alpha * group->Alpha;
        }
    }
    if (alpha <= 0) {
        return;
    }
    const Rect* rect = object.Get<Rect>();
    Area area = rect ? rect->Inner() : Area{};
    for (Component* component : object.Components()) {
        if (auto* graphic = component->IsActive() ? As<Graphic>(*component) : nullptr) {
            graphic->Paint(toScreen * object.World(), area, alpha);
        }
    }
    auto paintChildren = [&] {
        for (Object* child : object.Children()) {
            if (child->IsActive() && !child->Get<Canvas>()) {
                PaintBelow(*child, toScreen, alpha);
            }
        }
    };
    Mask* mask = object.Get<Mask>();
    if (mask && mask->IsActive()) {
        Mat map = toScreen * object.World();
        Vec2 a = map.Point(area.min).XY(), b = map.Point(area.max).XY();
        PaintClip clip({{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}});
        paintChildren();
    } else {
        paintChildren();
    }
}

void DrawCanvases() {
    for (Canvas* canvas : SortedCanvases()) {
        if (!canvas->InWorld) {
            PaintBelow(canvas->Owner(), {}, 1);
        }
    }
}

}  // namespace

const std::vector<Canvas*>& SortedCanvases() {
    auto covers = [](const Canvas* a, const Canvas* b) {
        return a->Order != b->Order ? a->Order < b->Order : a->Sequence() < b->Sequence();
    };
    if (!std::is_sorted(canvases.begin(), canvases.end(), covers)) {
        std::sort(canvases.begin(), canvases.end(), covers);
    }
    return canvases;
}

Mat ScreenMapOf(const Canvas& canvas) {
    const Camera* camera = canvas.InWorld ? Camera::Main() : nullptr;
    return camera ? camera->ToScreen() : Mat{};
}

void Canvas::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("InWorld", InWorld);
}

void Canvas::Awake() {
    Rect& rect = Owner().GetOrAdd<Rect>();
    if (!InWorld && !Owner().Parent()) {
        rect.SetSizeDelta(kScreenSize);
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

Area Canvas::Bounds() const {
    const Rect* rect = Owner().Get<Rect>();
    if (!InWorld || !rect) {
        return {};
    }
    Vec3 corners[4];
    rect->WorldCorners(corners);
    Area bounds{corners[0].XY(), corners[0].XY()};
    for (Vec3 corner : corners) {
        bounds.min = {std::min(bounds.min.x, corner.x), std::min(bounds.min.y, corner.y)};
        bounds.max = {std::max(bounds.max.x, corner.x), std::max(bounds.max.y, corner.y)};
    }
    return bounds;
}

void Canvas::Draw(const Mat& toScreen) {
    PaintBelow(Owner(), toScreen, 1);
}

void CanvasGroup::Fields(FieldList& fields) {
    fields.Add("Alpha", Alpha).Add("Interactable", Interactable);
    fields.Add("BlocksPointer", BlocksPointer).Add("IgnoresParents", IgnoresParents);
}

void Graphic::Fields(FieldList& fields) {
    fields.Add("Tint", Tint).Add("TakesPointer", TakesPointer);
}

bool IsInteractable(const Object& object) {
    for (const Object* at = &object; at; at = at->Parent()) {
        auto* group = at->Get<CanvasGroup>();
        if (group && group->IsActive()) {
            if (!group->Interactable) {
                return false;
            }
            if (group->IgnoresParents) {
                return true;
            }
        }
    }
    return true;
}

void StartInterface() {
    AddStep(Stage::Input, [](float dt) { StepPointers(dt); });
    AddStep(Stage::After, [](float) { StepLayouts(); });
    AddDrawing(kDrawInterface, DrawCanvases);
}

}  // namespace host
