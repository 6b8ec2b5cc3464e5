/*
 * Gathers a canvas's images under one object behind the rest, and links each to its former parent.
 * `Optimize` does this once and fills `Pairs`; afterwards `RefreshActives` passes on visibility,
 * which an image no longer inherits.
 */
#include "ui/framework/canvas_batching.h"

#include "host/animation/constraints.h"
#include "host/ui/graphics.h"

namespace redev::quastel::BuffBook {

void CanvasOptimizer::Optimize(Canvas& canvas) {
    std::vector<Image*> images;
    canvas.Owner().CollectBelow(images, true);
    Object& batch = CreateRect("Batch:Images", &canvas.Owner()).Owner();
    batch.SetSiblingIndex(0);
    CreateRect("Batch:Texts", &canvas.Owner());
    Pairs.clear();
    for (Image* image : images) {
        Object& object = image->Owner();
        Object* parent = object.Parent();
        // An image on the canvas itself must stay, since it can't become a child of its own
        // descendant.
        if (&object == &canvas.Owner() || !parent) {
            continue;
        }
        Rect& rect = *object.Get<Rect>();
        // Read before the move, because a stretched Rect takes its size from its parent.
        const Vec2 size = rect.Size();
        object.SetParent(&batch);
        rect.SetAnchor({0.5f, 0.5f}).SetSize(size);
        object.Add<ParentConstraint>().Follow(*parent);
        // Images with the same parent share one trigger.
        Pairs.push_back({parent->GetOrAdd<ParentTrigger>(), object});
    }
}

void CanvasOptimizer::RefreshActives() {
    // `Changed` is reset in a second loop, because several images may have the same parent.
    for (const auto& [parent, image] : Pairs) {
        if (parent && image && parent->Changed) {
            image->SetActive(parent->Active);
        }
    }
    for (const auto& [parent, image] : Pairs) {
        if (parent) {
            parent->Changed = false;
        }
    }
}

}  // namespace redev::quastel::BuffBook
